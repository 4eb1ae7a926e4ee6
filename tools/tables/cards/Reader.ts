import { heroes } from '../../../practice/world'
import type { Gains } from './gains'
import { heroNamed, type Trial } from './Trial'

const CLASSES: Record<string, number> = {
  ...{ 元素族: 51, 人族: 52, 蛮族: 53, 机械族: 54, 灵族: 55 },
  ...{ 战士: 11, 骑士: 12, 刺客: 13, 猎人: 14, 法师: 15, 术士: 16, 牧师: 17 },
}

/** Number of each attribute, with "+" for amounts and "%" for percentages, and the value of one point in the text. */
const ATTRIBUTES: Record<string, [name: string, unit: number]> = {
  ...{ 生命: ['+1', 1], 攻击力: ['+2', 1], 法强: ['+3', 1], 攻速: ['%4', 1], 护甲: ['+6', 1], 魔抗: ['+7', 1] },
  ...{ 暴击率: ['+11', 0.01], 法穿: ['+17', 1] },
}

/** Reads the gains that a text names. A clause without a hero or a kind of gain means those of the clause before. */
export class Reader {
  #who = ''
  #unit = '经验'

  constructor(readonly trial: Trial) {}

  #heroes(who: string, isEnemy: boolean) {
    const side = isEnemy ? this.trial.other : this.trial.own
    const ids = who.split('与').map(name => {
      const id = CLASSES[name] ?? heroNamed(name)
      if (!id) throw new Error(`nobody is called "${name}"`)
      return id
    })
    return side.record.fightHeroVOS
      .map(({ heroID }) => heroID)
      .filter(id => [id, heroes.get(id)?.race, heroes.get(id)?.profession].some(it => ids.includes(it ?? 0)))
  }

  /** The gains of one clause; nothing if the clause tells of something else. */
  read(clause: string): Gains | undefined {
    const amount = /^(.*?)(?:各|再|多)?(?:获得|得|花)(\d+)点(经验|能量)?$/.exec(clause)
    const attribute = /^(?:本局)?(敌方)?(.*?)(生命|攻击力|法强|攻速|护甲|魔抗|暴击率|法穿)再?([+-]\d+)%?$/.exec(clause)
    const refills = /^(下回合|常备)?补牌(上限)?([+-]\d+)$/.exec(clause)
    if (amount) {
      const [, who, count, unit = this.#unit] = amount
      this.#unit = unit
      if (unit === '能量') return { energy: clause.startsWith('花') ? -count : Number(count) }
      this.#who = who || this.#who
      return Object.fromEntries(this.#heroes(this.#who, false).map(id => [`experience ${id}`, Number(count)]))
    }
    if (attribute) {
      const [, enemy, who, name, count] = attribute
      this.#who = who || this.#who
      const [id, unit] = ATTRIBUTES[name]
      const owner = enemy ? 'enemy' : 'own'
      return Object.fromEntries(
        this.#heroes(this.#who, !!enemy).map(hero => [`${owner} ${hero} ${id}`, Number(count) * unit]),
      )
    }
    if (refills) {
      const [, when, limit, count] = refills
      const name = limit ? 'limit' : 'refills'
      return {
        ...(when !== '下回合' && { [name]: Number(count) }),
        // a higher limit also holds in the next round
        ...((when || limit) && { [`next ${name}`]: Number(count) }),
      }
    }
  }
}

/** Replaces the amounts that the text scales itself, by the round or by luck. */
export const spoken = (clause: string, round: number, isLucky: boolean) =>
  clause
    .replace(/回合数×(\d+)/, (_, amount) => String(round * amount))
    .replace(/(\d+)至(\d+)/, (_, low, high) => (isLucky ? high : low))
