import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { HEROINFOTYPE$1 } from '../../../data/HeroInfoType'
import { type Id, int, sameId } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { sound } from '../../../framework/sound'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import type { RolledHero } from './RolledHero'

/** Frames in which a row is out of sight, and gets other heroes. */
const REAL_ROW = [5, 15, 25, 35, 45]
const SECOND_ROW = [10, 20, 30, 40, 50]
/** Frame in which the first hero stops, and number of frames until the next one does. */
const FIRST_LANDING = 58
const LANDING_INTERVAL = 3
/** Width of the golden frame, which the heroes don't cover. */
const FRAME = 8

/** Fills a row with random heroes, none of them twice. */
function pass(row: readonly RolledHero[]) {
  const heroes = [...Data.heroUtils.heroActual]
  for (const place of row) {
    const [{ id }] = heroes.splice(Math.floor(Math.random() * heroes.length), 1)
    place.pass(id)
  }
}

/** The lineup of a stage: five heroes under lamps. When it is drawn, other heroes roll past until these stop. */
export class ItemAdventureMapPointHeroAni extends row('map/ItemAdventureMapPointHeroAni') {
  readonly #heroes = [this.h1, this.h2, this.h3, this.h4, this.h5] as RolledHero[]
  /** A second row of heroes, who only roll past. */
  readonly #others = [this.u_h1, this.u_h2, this.u_h3, this.u_h4, this.u_h5] as RolledHero[]
  #lineup: readonly Id[] = []
  #isRolling = false

  override onAwake() {
    const { height, rollAni, target, width } = this
    target.clip = { x: FRAME, y: FRAME, width: width - 2 * FRAME, height: height - 2 * FRAME }
    for (const frame of REAL_ROW) rollAni.mark(frame, 'h')
    for (const frame of SECOND_ROW) rollAni.mark(frame, 'u_h')
    this.#heroes.forEach((hero, i) => {
      rollAni.mark(FIRST_LANDING + i * LANDING_INTERVAL, String(i))
      hero.attach(BtnScript).do(() => this.#explain(hero))
      hero.editIcon.attach(BtnScript).do(() => this.#edit(hero.hid))
    })
    rollAni.on('mark', (mark: string) => {
      const row = { h: this.#heroes, u_h: this.#others }[mark]
      if (row) pass(row)
      else this.#heroes[+mark].land(this.#lineup[+mark] ?? 0)
    })
    rollAni.on('complete', () => this.show(this.#lineup))
    this.attach(Hearing).to({
      [EventName.UPDATE_ADVENTURE_MAP_POINT_LOCK_HERO]: () => this.show(this.#lineup),
    })
  }

  override onDisable() {
    this.rollAni.stop(0)
  }

  /** Lets heroes roll past until those of the lineup stop. */
  start(lineup: readonly Id[]) {
    Data.adventureMapPointTempData.scrolling = true
    this.#lineup = lineup
    this.#isRolling = true
    pass(this.#heroes)
    pass(this.#others)
    this.rollAni.play()
    sound.playSound('turntable')
  }

  /** Shows the lineup at once. */
  show(lineup: readonly Id[]) {
    const { changeLineupState } = Data.adventureMapData
    this.#lineup = lineup
    this.#isRolling = false
    this.rollAni.stop(0)
    for (const [i, hero] of this.#heroes.entries()) hero.show(lineup[i] ?? 0, changeLineupState)
    eventUtils.event(EventName.ADVENTURE_SHOW_MAPINFO_GROUP)
  }

  #explain({ hid }: RolledHero) {
    const hero = Data.heroUtils.heroByID[hid]
    if (this.#isRolling || !hero) return
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    Control.showHeroInfoPanel(hero, 0, true, HEROINFOTYPE$1.ADVENTUREINFO)
  }

  /** Lets the player choose a hero in place of this one. */
  #edit(former: number) {
    if (!former) return
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    Control.showAdventureSelectHeroPanel((chosen: number) => {
      const { adventureMapData: map, adventureMapPointTempData: stage } = Data
      if (this.#lineup.some(id => sameId(id, chosen))) {
        Control.sTips(Words.TIPUTILS_HERO_EXISTS)
        return
      }
      stage.replaceHero(former, chosen)
      Control.wait()
      game.server.send(20047, stage.number, map.getType(), stage.lineup.map(int))
    })
  }
}
