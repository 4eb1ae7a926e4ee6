/*
 * Holds the heroes of both sides on one board and turns game events into calls on its helpers.
 * Fog, tutorial marks and level updates are given the same lineups, so they work on the same
 * units. A fight record arrives as an event and goes to the replay, which acts back on this board
 * through its lineups and markers. Starting a round or clearing the board stops the replay first.
 */
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { isPlayer } from '../../data/proxy/decks'
import { DisplayNode, type Picture, type Point } from '../../engine'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { ScreenRect } from '../../framework/utils/geometry'
import type { CardBuff } from '../../rules/cards'
import { Hearing } from '../../script/Hearing'
import { CellMarkers } from '../CellMarkers'
import { TestHitScript } from '../equipment/TestHitScript'
import type { FightRecord } from '../record'
import { FightReplay } from './FightReplay'
import { Fog } from './Fog'
import { GuideMarks } from './GuideMarks'
import { showAttributes, showExperience } from './gains'
import { Lineups } from './Lineups'
import { celebrate, refreshAttributes, refreshEnemies, refreshOwn } from './levels'

/** A layer of the board's size that lets the pointer through. */
const makeLayer = () =>
  Object.assign(new DisplayNode(), { width: config.gameW, height: config.gameH, mouseThrough: true })

/** The board between the towers, with the heroes of both sides and their fights. */
export class FightMap extends DisplayNode {
  /**
   * Field initialisers run from top to bottom, so the layers have to stay above the lineups, and
   * the lineups above the helpers that take them.
   */
  readonly heroLayer = this.add(makeLayer())
  /** Lies among the heroes, so that the fog covers the opponent's alone. */
  readonly forgLayer = this.heroLayer.add(makeLayer())
  readonly lineups = new Lineups(this.heroLayer, this.forgLayer)
  /** Cells on which a hero can be dropped. */
  readonly #markers = new CellMarkers(this)
  readonly #fog = new Fog(this.lineups)
  readonly #marks = new GuideMarks(this.lineups)
  /**
   * The replay's constructor only stores the board, so it can be handed over before the board has
   * its size and listeners.
   */
  readonly #replay = new FightReplay(this)

  constructor() {
    super()
    this.width = config.gameW
    this.height = config.gameH
    this.mouseThrough = true
    this.attach(TestHitScript)
    this.attach(Hearing).to({
      // The replay may start later than this call: while the turn is not yet complete, `receive`
      // completes it and waits 1000 ms.
      [EventName.FIGHT_ANIMATION]: (record?: FightRecord, zip?: boolean) => this.#replay.receive(record, zip),
      [EventName.ONSHOW]: () => game.server.send(2400),
      [EventName.REFRESH_FIGHT_SELF_HERO_LEVEL]: (isReconnected?: boolean) => refreshOwn(this.lineups, isReconnected),
      [EventName.REFRESH_FIGHT_ENEMY_HERO_LEVEL]: () => refreshEnemies(this.lineups),
      [EventName.REFRESH_FIGHT_HERO_ATTR]: () => refreshAttributes(this.lineups),
      [EventName.GROW_EXP_HANDLER]: (id: Id, exp: number, giver?: Id) => showExperience(this.lineups, id, exp, giver),
      [EventName.GROW_HERO_ATTR]: (buff: CardBuff) => showAttributes(this.lineups, buff),
      [EventName.ADD_LIGHT_ANIMATION]: (id: Id, point: Point) => celebrate(this.lineups, id, point),
      [EventName.UPDATE_HERO_INDEX]: () => this.lineups.refreshOrder(),
      [EventName.UPDATE_FIGHT_SELF_POSITION]: () => this.lineups.moveOwn(),
      // Clears the shadows only; the player's heroes move on UPDATE_FIGHT_SELF_POSITION, which is
      // sent separately.
      [EventName.RESET_FIGHT_HERO_POSITION]: () => this.#markers.clearShadows(),
      [EventName.UPDATE_FIGHT_ENEMY_POSITION]: () => this.lineups.moveEnemies(),
      [EventName.FIGHT_EVE_WAIT]: () => this.#fog.update(),
      [EventName.FIGHT_EVE_OVER]: () => this.#fog.lift(),
    })
  }

  override onEnable() {
    this.#fog.update()
  }

  override onDisable() {
    // Stopping resets `fightAnimation` but not `fightLoop`, which each tick sets to true, hence
    // the separate reset below.
    this.#replay.stop()
    // a player who comes back sees the rest of this fight
    Data.temporary.fightLoop = false
    this.#fog.remove()
  }

  roundStart() {
    this.resultToStopFight()
    for (const unit of this.lineups.units) unit.reset()
    this.lineups.show()
    refreshOwn(this.lineups)
    refreshEnemies(this.lineups)
    eventUtils.event(EventName.REFRESH_SELF_TEAM_LEVEL)
  }

  /** Called when the match is over, and before the next one begins. */
  clearAll() {
    this.resultToStopFight()
    this.triggerDrag()
    this.#markers.clearShadows()
    this.lineups.clearAll()
  }

  /**
   * Stopping also cancels a start that is still waiting and the winners' delayed cheer, so neither
   * reaches units that are reset or cleared next.
   */
  resultToStopFight() {
    this.#replay.stop()
    this.add(this.heroLayer)
  }

  // For units, hands and panels

  getMap() {
    // Gives the cell markers, not the board; the replay clears their shadows through it before a
    // fight.
    return this.#markers
  }
  getHeroList() {
    return this.lineups.allHeroArr
  }
  get selfHeroArr() {
    return this.lineups.selfHeroArr
  }
  get enemyHeroArr() {
    return this.lineups.enemyHeroArr
  }

  getFightHeroSkinIndex(onlyId: Id = ''): number {
    return this.getHeroList()[onlyId]?.skinIndex ?? 0
  }

  /**
   * Sides are compared relative to the given unit: with a and b the player's and c the opponent's,
   * a gives ['c'] and c gives ['a', 'b'].
   */
  getEnemyAllOnlyId(onlyId: Id): string[] {
    const units = this.getHeroList()
    const isOwn = isPlayer(units[onlyId]?.uid ?? 0)
    return Object.keys(units).filter(name => isPlayer(units[name]?.uid ?? 0) !== isOwn)
  }

  /**
   * Undefined while no fight is replayed. The frame counter already points to the next frame: once
   * frame 0 is taken, this asks for frame 1.
   */
  getCurrentFrameAttrByOnlyId(onlyId: Id) {
    return this.#replay.attributesOf(onlyId)
  }

  showEnemyHeroInfo(heroId: Id) {
    this.enemyHeroArr[heroId]?.taps.__checkEnemyHeroInfo()
  }

  // For the tutorial

  guide(target?: Id): ScreenRect | undefined {
    return this.#marks.areaOf(target)
  }

  triggerLight(isOn?: boolean, target?: Id) {
    this.#marks.light(isOn, target)
  }

  triggerDrag(places?: number[]) {
    this.#marks.drag(places)
  }

  showForgMask(): Picture {
    return this.#fog.showMask()
  }

  hideForgMask() {
    this.#fog.hideMask()
  }
}
