import type { Id } from '../../../data/ids'
import { equals } from '../../../data/utils/buffs'
import { DisplayNode, pool } from '../../../engine'
import type { ShownBuff } from '../../../rules/cardRoom/shownBuffs'
import { ItemBuff } from './ItemBuff'

const SIGN = 'static_buff_item'
const MOST = 6

interface Side {
  uid: () => Id
  buffs: () => ShownBuff[]
  /** Icons go down and columns to the right (1), or up and to the left (-1). */
  way: 1 | -1
  /** Number of effects that the count of equal ones leaves out. */
  uncounted: number
}

/** The lasting effects of one side. Equal ones share an icon. */
export class BuffColumn extends DisplayNode {
  readonly #side: Side

  constructor(side: Side) {
    super()
    this.#side = side
  }

  /** Icons stay with their effects, since they may be bursting or looked at. */
  refresh() {
    const groups: ShownBuff[][] = []
    for (const buff of this.#side.buffs()) {
      const group = groups.find(([first]) => equals(first, buff))
      if (group) group.push(buff)
      else if (buff.cardID) groups.push([buff])
    }
    const icons = groups.map(([buff, ...others], place) => {
      const icon = this.#icons.find(({ value }) => equals(value, buff)) ?? this.#make(buff)
      icon.overlying = others.length && others.length + 1 - this.#side.uncounted
      this.#place(icon, place)
      return icon
    })
    for (const icon of this.#icons) if (!icons.includes(icon)) this.#drop(icon)
    const open = icons.find(({ looking }) => looking)
    if (open) this.add(open)
  }

  /** Draws attention to the `count` newest effects. */
  announce(count: number) {
    const buffs = this.#side.buffs()
    const newest = buffs.slice(buffs.length - count)
    this.refresh()
    if (this.visible) this.#burst(icon => newest.some(buff => equals(icon.value, buff)))
  }

  /** Shows the effects of the opponent, which were hidden until now. */
  reveal() {
    this.visible = true
    this.#burst(() => true)
  }

  clear() {
    for (const icon of this.#icons) this.#drop(icon)
  }

  get #icons() {
    return [...this.children] as ItemBuff[]
  }

  #burst(isMeant: (icon: ItemBuff) => boolean) {
    for (const icon of this.#icons) if (isMeant(icon)) icon.effectHandler()
  }

  #make(buff: ShownBuff): ItemBuff {
    const icon = this.add(pool.take(SIGN, () => new ItemBuff()))
    icon.belong = this.#side.uid()
    icon.dataSource = buff
    return icon
  }

  #place(icon: ItemBuff, place: number) {
    const isForward = this.#side.way > 0
    const [column, row] = [Math.floor(place / MOST), place % MOST]
    icon.x = (isForward ? column : -column - 1) * icon.width
    icon.y = (isForward ? row : -row - 1) * icon.height
  }

  #drop(icon: ItemBuff) {
    icon.detach()
    pool.give(SIGN, icon)
  }
}
