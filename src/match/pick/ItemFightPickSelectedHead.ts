/*
 * Draws one place of a lineup: the head, the name, and a badge with its count for each of the
 * hero's two bonds. The list hands over an id, which stops any blinking and redraws the place; the
 * group then calls `play` again where it is needed. The counts come from the whole lineup of the
 * `picker`, not from this hero alone. Subclasses say whose lineup it is and on which side of the
 * head the badges stand.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import type { Label } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ItemActiveFetters } from '../../script/badges/ItemActiveFetters'
import { BtnScript } from '../../script/buttons/BtnScript'
import { enemy, lineupOf, type Picker, self } from './sides'

/** Gap between the head, the badges of its bonds and their names. */
const GAP = 5

/** A place in a lineup: a hero with its bonds, or still empty. */
export abstract class ItemFightPickSelectedHead extends row('pick/ItemFightPickSelectedHead') {
  /**
   * `declare` only narrows the type. A real field here could overwrite the node that the base
   * class has put in place.
   */
  declare race: ItemActiveFetters
  declare duty: ItemActiveFetters
  #id = 0

  protected abstract readonly picker: Picker
  /** The x at which a row of badges and names of this width begins. */
  protected abstract start(width: number): number

  override onAwake() {
    this.head.attach(BtnScript).do(() => this.#hero && Control.showHeroInfoPanel(this.#hero))
    this.race.attach(BtnScript).do(() => this.#hero && this.#explain(this.#hero.kind))
    this.duty.attach(BtnScript).do(() => this.#hero && this.#explain(this.#hero.profession))
  }

  override set dataSource(id: number | undefined) {
    this.#id = id ?? 0
    // Cells are used again for other heroes, so blinking that was meant for an empty place must
    // not go on under a new head.
    this.stop()
    this.#draw()
  }

  /** Blinks if the place is still empty. */
  play() {
    if (!this.#id) this.blinkAni.play(0, true)
  }

  stop() {
    this.blinkAni.stop(0)
  }

  get #hero() {
    return Data.heroUtils.heroByID[this.#id]
  }

  #draw() {
    const { none, txt_name } = this
    const hero = this.#hero
    none.visible = !hero
    setRes(this.head, hero ? `hero_head/img_${this.#id}.png` : '')
    txt_name.text = hero?.name ?? ''
    // Another hero in the lineup can change these numbers, so a place must be redrawn even when
    // its own hero stays the same.
    const counts = this.#countBonds()
    this.#drawBond(this.race, this.txt_race, counts, hero?.kind)
    this.#drawBond(this.duty, this.txt_duty, counts, hero?.profession)
    this.#place()
  }

  #drawBond(badge: ItemActiveFetters, name: Label, counts: Map<number, number>, bond?: number) {
    badge.visible = bond !== undefined
    name.text = bond ? Data.heroUtils.valueToName(bond) : ''
    if (!bond) return
    badge.iconSkin = `race_class_icon/${Data.heroUtils.valueToIcon(bond)}.png`
    badge.iconNumber = counts.get(bond)
  }

  #place() {
    const row = [this.race, this.txt_race, this.duty, this.txt_duty]
    // Nodes may be scaled, so the width on screen counts: 40 at scale 0.5 takes 20, plus the gap
    // 25. The names must have their texts by now, since their widths depend on them.
    const widths = row.map(node => node.width * node.scaleX + GAP)
    // The sum includes a gap after the last name, which keeps a row that stands left of the head
    // from touching it.
    let x = this.start(widths.reduce((sum, width) => sum + width, 0))
    row.forEach((node, place) => {
      node.x = x
      x += widths[place]
    })
  }

  get #lineup() {
    return lineupOf(this.picker).map(id => ({ id, position: 0 }))
  }

  #countBonds() {
    return new Map(Data.fetters.lineupActiveFettersNumber(this.#lineup).map(({ id, number }) => [id, number]))
  }

  /** Shows what the bond does and which heroes belong to it. */
  #explain(bond: number) {
    const { fetters, heroUtils } = Data
    const counts = Object.fromEntries(this.#countBonds())
    // The counts are stored for this side before `filterTrue` is asked for its entries, and the
    // same counts are passed to it.
    fetters[this.picker === self ? 'selfFetters' : 'enemyFetters'] = counts
    // Looks for the entry of the pressed bond; without one no event is sent and nothing opens.
    const entry = fetters.filterTrue(counts, true, this.picker.uid).find(({ data }) => data.raceDute === bond)
    const heroes = lineupOf(this.picker).filter(id => {
      // A bond can be a race or a profession, so a hero belongs to it if either matches.
      const hero = heroUtils.heroByID[id]
      return hero?.kind === bond || hero?.profession === bond
    })
    if (entry) eventUtils.event(EventName.BANPICK_FETTERS, [entry, heroes.map(hid => ({ hid, level: 1 }))])
  }
}

export class ItemFightPickSelfSelectedHead extends ItemFightPickSelectedHead {
  protected readonly picker = self

  protected start() {
    // The row begins just right of the head, so its width does not matter.
    return this.head.x + this.head.width + GAP
  }
}

/** The mirror image, for the opponent's side. */
export class ItemFightPickEnemySelectedHead extends ItemFightPickSelectedHead {
  protected readonly picker = enemy

  constructor() {
    super()
    // Keeps each node's distance to the edge but changes the side: in a cell 300 wide, a node 80
    // wide at x 10 moves to 210. This may run only once, as a second time would move everything
    // back.
    for (const node of [this.ground, this.head, this.none, this.light]) node.x = this.width - node.x - node.width
    this.txt_name.x = this.width - this.txt_name.x - this.txt_name.width
    this.txt_name.align = 'right'
  }

  protected start(width: number) {
    // `head.x` is already mirrored here. With the head at 210 and a row of 120, the badges begin
    // at 90, and the last name ends at 205, a gap before the head.
    return this.head.x - width
  }
}
