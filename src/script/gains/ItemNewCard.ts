import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { enumx } from '../../rules/cards'

/** A gain that a card face shows. */
interface Gain {
  type: number
  attr?: number | string
  value: number | string
}

const fn = enumx.cardEffectFunType

const KINDS: Record<number, string> = {
  [fn.energyAdd]: 'nengliang',
  [fn.energyChange]: 'nengliang',
  [fn.expAdd]: 'jingyan',
  [fn.addCardNumAdd]: 'huihebupai',
  [fn.extraAddCardNumAdd]: 'yongjiubupai',
}

const ATTRIBUTES: Record<number, string> = {
  1: 'shengmingzhi',
  2: 'gongjili',
  3: 'faqiang',
  4: 'gongsu',
  5: 'shecheng',
  6: 'hujia',
  7: 'mokang',
  8: 'yisu',
  9: 'mingzhong',
  10: 'shanbi',
  11: 'baojilv',
  12: 'baojishanghai',
  13: 'jianren',
  16: 'chuanjia',
  17: 'fachuan',
  100: 'yxmj3',
}

/** Two digits, the usual amount, fill the badge: the hand shows it small, and it is read in each round. */
const sizeOf = (amount: string) => (amount.length > 2 ? 26 : 33)

/** What playing a card brings: energy, experience, cards or an attribute. */
export class ItemNewCard extends row('script/ItemNewCard') {
  override set dataSource(gain: Gain | undefined) {
    if (!gain) return
    const icon = gain.type === fn.cardBuffAdd ? ATTRIBUTES[Number(gain.attr)] : KINDS[gain.type]
    setRes(this.bg, icon && `card/ic_${icon}.png`)
    this.txt.text = gain.value
    this.txt.fontSize = sizeOf(this.txt.text)
  }
}

/** Whom a card is for: a race, a profession or a hero. */
export class ItemNewCardTarget extends row('script/ItemNewCardTarget') {
  override set dataSource(id: number | undefined) {
    if (!id) return
    const icon = Data.heroUtils.valueToIcon(id)
    setRes(this.icon, icon && `card/${icon}a.png`)
    setRes(this.hero, icon ? '' : `card/hero_${id}a.png`)
  }
}
