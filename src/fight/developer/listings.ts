/*
 * Turns the loaded tables of heroes, cards, equipment and runes into readable lines. Each function
 * reads its table when it is called, builds its lines as lists of arguments and passes them to
 * `list`, which frames them with a title and a closing rule.
 */
import { Data } from '../../data/Data'
import { valuesOf } from '../../data/keyed'
import { log } from '../../framework/config'

/** Lists that write into the developers' log what the ids of the game stand for. */

const BEFORE = '-'.repeat(39)
const AFTER = '-'.repeat(41)

function list(title: string, lines: unknown[][]) {
  log(BEFORE + title + AFTER)
  // A line's parts go to the log as separate arguments, which lets the hero list pass a style
  // along with its text.
  for (const line of lines) log(...line)
  log(`${BEFORE}分割线${AFTER}`)
}

function listHeroes() {
  const { heroActual, valueToName } = Data.heroUtils
  // Taken out of its object, the method would lose its `this`.
  const nameOf = valueToName.bind(Data.heroUtils)
  const lines = heroActual.map(({ name, id, kind, profession, type, skill }) => [
    `${name}：${id}，种族<--->${nameOf(kind)}，职业<--->${nameOf(profession)}，英雄类型<--->${type}，技能详情<--->${skill}`,
  ])
  // The style belongs to the "%c" in the text. The hint says that an id's last digit sets the
  // level: 110104 is level 4 of 110101.
  list('英雄ID说明', [['%c等级设置请修改英雄ID最后一位数字······', 'color: #fb5252'], ...lines])
}

function listCards() {
  const lines = valuesOf(Data.cardDataArr).map(({ id, name, icon, target }) => {
    // This `id` is a target's and hides the card's own only inside the callback.
    const targets = target.map(id => Data.heroUtils.valueToName(id)).join('')
    return ['卡牌ID：', id, '<----->卡牌名称：', name, '<----->描述：', icon, '<----->最用目标：', targets]
  })
  list('卡牌ID说明', lines)
}

function listEquipment() {
  const worn = valuesOf(Data.excal_equip).filter(({ equipID }) => Data.eu.isWear(equipID))
  const lines = worn.map(({ equipName, equipID, equipBuff, equipReq }) => [
    `${equipName}：${equipID}，装备BUFF<--->`,
    `${equipBuff}，装备描述<--->${equipReq}`,
  ])
  list('装备ID说明', lines)
}

function listRunes() {
  // A rune whose hero is not found is still listed, with "undefined" in the brackets.
  const lines = valuesOf(Data.runeData.excal_data).map(rune => [
    `[${Data.heroUtils.heroByID[rune.runeBelong]?.name}]${rune.runeName}：${rune.id}，符文效果<--->`,
    `${rune.runeEffect}，符文描述<--->${rune.runeIntroduction}`,
  ])
  list('符文ID说明', lines)
}

/** In the order of the console's choices. */
export const listings = [listHeroes, listCards, listEquipment, listRunes]
