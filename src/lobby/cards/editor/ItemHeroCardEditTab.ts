import { Data } from '../../../data/Data'
import type { LineupHero } from '../../../data/player'
import { setRes } from '../../../data/utils/pictures'
import { timers, tweens } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import type { EditedSlot, ItemHeroCardEditEasyCard } from './ItemHeroCardEditEasyCard'

const GROW_MS = 150
/** How much larger the chosen hero's head is, and how much further its banner hangs down. */
const HEAD = 1.21
const LONGER = 28
/** Space below the buttons of a chosen slot for the tip of the banner's frame. */
const MARGIN = 60

/** The banner of a hero: the head, and below it the six card slots. */
export class ItemHeroCardEditTab extends row('cards/ItemHeroCardEditTab') {
  #hero?: LineupHero
  #isSelected = false
  readonly #length = this.banner.height
  readonly #frame = this.frame.height

  override onAwake() {
    this.attach(BtnCrossScript).do(() => eventUtils.event(EventName.HERO_CARD_EDIT_CANCEL_SELECT, [this.#hero]))
    this.attach(Hearing).to({ [EventName.STAGE_MOUSE_DOWN]: () => timers.atFrameEnd(this, this.#grow) })
  }

  override set dataSource(hero: LineupHero | undefined) {
    this.#hero = hero
    const { banner, head, list } = this
    const race = hero && Data.heroUtils.heroAll[hero.id]?.kind
    banner.visible = hero !== undefined
    if (race) setRes(banner, `hero_card_edit/banner_${race}.png`)
    setRes(head, hero && `hero_head/img_${hero.id}.png`)
    list.array = (hero?.talentArr ?? []).map((slot): EditedSlot => ({ slot, origin: hero as LineupHero }))
    timers.atFrameEnd(this, this.#grow)
  }

  set selected(isSelected: boolean) {
    this.#isSelected = isSelected
    this.frame.visible = this.light.visible = isSelected
    timers.atFrameEnd(this, this.#grow)
  }

  /** The chosen banner is larger, and reaches around the buttons of a chosen slot. */
  #grow() {
    const { banner, frame, head, list } = this
    const slot = (list.cells as ItemHeroCardEditEasyCard[]).find(({ isSelected }) => isSelected)
    const bottom = slot ? list.y + slot.y + slot.btn.y + slot.btn.height / 2 + MARGIN : 0
    const more = Math.max(0, bottom - frame.y - this.#frame)
    const scale = this.#isSelected ? HEAD : 1
    frame.height = this.#frame + more
    for (const node of [banner, head]) tweens.clear(node)
    const height = this.#length + (this.#isSelected ? LONGER : 0) + more
    tweens.to(banner, { height }, GROW_MS, { ease: 'cubicOut' })
    tweens.to(head, { scaleX: scale, scaleY: scale }, GROW_MS, { ease: 'cubicOut' })
  }
}
