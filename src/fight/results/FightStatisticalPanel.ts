import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { getStatistical } from '../../data/proxy/fight'
import type { HeroStatistics } from '../../data/received'
import { separatorNumber } from '../../data/utils/amounts'
import { setRes } from '../../data/utils/pictures'
import { Sprite, tweens } from '../../engine'
import { row, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { BtnScript } from '../../script/BtnScript'
import { Hearing } from '../../script/Hearing'
import { SideFold } from '../SideFold'

const BAR_HEIGHT = 18
const MOVE_MS = 100

/** Physical, magic and true damage. Each bar also covers the ones before it. */
const KINDS = [
  { field: 'hurt1', color: '#df5552' },
  { field: 'hurt2', color: '#5f8cf4' },
  { field: 'hurt3', color: '#f5f5f5' },
] as const

const toCents = (value: number) => Math.round(value * 100) / 100

/** The damage that the own heroes do in a fight. */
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
    if (!this.state) this.#fold.unfold(() => this.updateList())
  }

  hide() {
    if (this.#fold.fold()) eventUtils.event(EventName.DO_GUIDE)
  }

  updateList() {
    this.list.array = getStatistical()
  }
}

/** A hero with the damage that it has done, by kind. */
export class ItemStatistical extends row('fight/item/ItemStatistical') {
  readonly #bars = KINDS.map(({ color }) => this.#makeBar(color))

  override onEnable() {
    for (const { clip } of this.#bars) clip.width = 0
  }

  override set dataSource(hero: HeroStatistics | undefined) {
    if (!hero) return
    const parts = KINDS.map(({ field }) => hero[field] || 0)
    const total = parts.reduce((sum, part) => sum + part, 0)
    const { maxHurt } = Data.temporary
    const length = maxHurt ? toCents((total / maxHurt) * this.container.width) : 0
    setRes(this.head, `hero_head/img_${hero.hid}.png`)
    this.txt_lv.text = `lv.${hero.lv}`
    this.txt_hurt.text = separatorNumber(total)

    let end = 0
    for (const [i, { clip }] of this.#bars.entries()) {
      const share = total ? toCents(parts[i] / total) : 0
      end += share * length
      tweens.clear(clip)
      if (share) tweens.to(clip, { width: Math.floor(end) }, MOVE_MS)
      else clip.width = 0
    }
  }

  #makeBar(color: string) {
    const { width } = this.container
    const bar = new Sprite()
    const clip = { x: 0, y: 0, width: 0, height: BAR_HEIGHT }
    bar.draw.rect(0, 0, width, BAR_HEIGHT, { color })
    bar.clip = clip
    this.container.addAt(bar, 0)
    return { bar, clip }
  }
}
