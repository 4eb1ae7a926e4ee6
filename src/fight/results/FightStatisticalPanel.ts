/*
 * Shows the damage of the player's heroes in a panel that folds away at the side. Fight events
 * open, close and refresh it, and SideFold keeps whether it is open. Each refresh hands the
 * current statistics to the list, whose rows split a hero's total into stacked bars. The rows
 * share the scale in Data.temporary.maxHurt, so their lengths can be compared.
 */
import { Control } from '../../control/Control'
import type { HeroStatistics } from '../../data/battle'
import { Data } from '../../data/Data'
import { getStatistical } from '../../data/proxy/fight'
import { separatorNumber } from '../../data/utils/amounts'
import { setRes } from '../../data/utils/pictures'
import { Sprite, tweens } from '../../engine'
import { row, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { SideFold } from '../SideFold'

const BAR_HEIGHT = 18
const MOVE_MS = 100

/** Physical, magic and true damage. Each bar also covers the ones before it. */
const COLORS = ['#df5552', '#5f8cf4', '#f5f5f5']

const toCents = (value: number) => Math.round(value * 100) / 100

/** The damage that the player's heroes do in a fight. */
export class FightStatisticalPanel extends scene('fight/FightStatisticalPanel', { layer: 'free', bottom: true }) {
  readonly #fold = this.attach(SideFold)

  constructor() {
    super()
    this.btn_hide.attach(BtnScript).do(() => this.hide())
    this.attach(Hearing).to({
      [EventName.FIGHT_ANIMATION]: () => this.show(),
      [EventName.FIGHT_SHOW_STATISTICAL]: () => this.show(),
      [EventName.FIGHT_HIDE_STATISTICAL]: () => this.hide(),
      [EventName.FIGHT_START_ROUND]: () => this.hide(),
      [EventName.FIGHT_STATISTICAL]: () => this.updateList(),
    })
  }

  get state() {
    return this.#fold.state
  }

  show() {
    Control.hideGuidePanel()
    // The list is filled from the callback of the unfolding, and an open panel is left as it is.
    if (!this.state) this.#fold.unfold(() => this.updateList())
  }

  hide() {
    // The guide, hidden by show, is called back only if fold reports that it did something.
    if (this.#fold.fold()) eventUtils.event(EventName.DO_GUIDE)
  }

  updateList() {
    this.list.array = getStatistical()
  }
}

/** A hero with the damage that it has done, by kind. */
export class ItemStatistical extends row('fight/item/ItemStatistical') {
  readonly #bars = COLORS.map(color => this.#makeBar(color))
  #hero?: HeroStatistics

  override onEnable() {
    for (const { clip } of this.#bars) clip.width = 0
  }

  override set dataSource(hero: HeroStatistics | undefined) {
    if (!hero) return
    // Must be set before detailed is read, as the getter takes its numbers from this field.
    this.#hero = hero
    const { physics, magic, real, all: total } = this.detailed
    const parts = [physics, magic, real]
    const { maxHurt } = Data.temporary
    const length = maxHurt ? toCents((total / maxHurt) * this.container.width) : 0
    setRes(this.head, `card/hero_${hero.hid}a.png`)
    this.txt_lv.text = `lv.${hero.lv}`
    this.txt_hurt.text = separatorNumber(total)

    let end = 0
    for (const [i, { clip }] of this.#bars.entries()) {
      // With a length of 200 and damage of 250, 250 and 500, the shares are 0.25, 0.25 and 0.5,
      // and the bars end at 50, 100 and 200.
      const share = total ? toCents(parts[i] / total) : 0
      end += share * length
      // A refresh can arrive while the bar is still moving; the old tween must not compete with
      // the new one.
      tweens.clear(clip)
      if (!share) clip.width = 0
      tweens.to(clip, { width: Math.floor(end) }, MOVE_MS)
    }
  }

  /** The damage by kind, and in total. */
  get detailed() {
    const { hurt1: physics = 0, hurt2: magic = 0, hurt3: real = 0 } = this.#hero ?? {}
    return { physics, magic, real, all: physics + magic + real }
  }

  #makeBar(color: string) {
    const { width } = this.container
    const bar = new Sprite()
    const clip = { x: 0, y: 0, width: 0, height: BAR_HEIGHT }
    // The bar is drawn at full width once; afterwards only its clip changes.
    bar.draw.rect(0, 0, width, BAR_HEIGHT, { color })
    bar.clip = clip
    // Each new bar goes behind the earlier ones, so the shorter sums stay visible in front of the
    // longer.
    this.container.addAt(bar, 0)
    return { bar, clip }
  }
}
