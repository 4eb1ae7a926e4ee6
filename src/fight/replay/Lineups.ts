import type { BoardCell } from '../../data/battle'
import { Data } from '../../data/Data'
import { type Id, int } from '../../data/ids'
import { type Keyed, valuesOf } from '../../data/keyed'
import type { LineupHero } from '../../data/player'
import { currentDeck, isPlayer } from '../../data/proxy/decks'
import { getHeroSkinIndex } from '../../data/proxy/skins'
import type { DisplayNode } from '../../engine'
import { config } from '../../framework/config'
import type { StandAction } from '../actions'
import { mesh } from '../hexBoard'
import type { DragonHero } from '../units/DragonHero'
import { HeroFactory } from '../units/HeroFactory'

const SIZE = 0.88
const TEST_SIZE = 0.65

/** What differs between the two sides. */
interface Side {
  owner(): Id
  heroes(): LineupHero[]
  cells(): BoardCell[]
  direction: string
  drag: boolean
}

const OWN: Side = {
  owner: () => Data.user.uid,
  heroes: currentDeck,
  cells: () => Data.room.selfPosArr,
  direction: 'right',
  drag: true,
}

const ENEMY: Side = {
  owner: () => Data.enemy.uid,
  heroes: () => Data.fightEnemyHero,
  cells: () => Data.room.enemyPosArr,
  direction: 'left',
  drag: false,
}

/** A hero that this client does not know yet leaves its place empty. */
const makeUnit = (id: Id, skinIndex: number, size: number): DragonHero | undefined =>
  Data.heroUtils.heroByID[id] && HeroFactory.getHeroByID(id, skinIndex, size)

const nameOf = (uid: Id = '', heroId: Id = '') => `${uid}_${heroId}`

function moveTo(unit: DragonHero, cell?: BoardCell) {
  const centre = cell && mesh(cell.x, cell.y)
  if (centre) Object.assign(unit, centre)
  unit.updatePosition()
}

/** The heroes of both sides on the board. They are made once for a match. */
export class Lineups {
  /** By owner and hero; while a fight is replayed, also by the unit numbers of its record. */
  allHeroArr: Keyed<DragonHero> = {}
  /** By the id of the hero's level 1. */
  selfHeroArr: Keyed<DragonHero> = {}
  enemyHeroArr: Keyed<DragonHero> = {}
  /** Heroes that are drawn in the order of their height on the screen. */
  #ordered: DragonHero[] = []

  constructor(
    readonly heroLayer: DisplayNode,
    /** Holds the fog, which hides the heroes that stand above the player's. */
    readonly forgLayer: DisplayNode,
  ) {}

  get units(): DragonHero[] {
    return [...new Set(valuesOf(this.allHeroArr))]
  }

  /** Puts both lineups on their places for a round. */
  show() {
    if (config.fightDebugger) return
    const before = this.units
    const known = this.allHeroArr
    this.#ordered = []
    this.allHeroArr = {}
    this.selfHeroArr = this.#showSide(OWN, known)
    this.enemyHeroArr = this.#showSide(ENEMY, known)
    // after a lost line the lineup may be another one
    for (const unit of before) if (!this.#ordered.includes(unit)) HeroFactory.recover(unit)
    this.refreshOrder()
  }

  /** Puts the heroes on the places that their lineup gives them now. */
  moveOwn() {
    this.#move(OWN, this.selfHeroArr)
  }
  moveEnemies() {
    this.#move(ENEMY, this.enemyHeroArr)
  }

  /** Clears the drawing order, to which the fight then adds its own units. */
  startFight() {
    this.#ordered = []
  }

  /** Finds the hero for a unit of a fight record. In the developers' fight test, it is made here. */
  enlist(action: StandAction): DragonHero | undefined {
    const unit = config.fightDebugger ? this.#makeTestUnit(action) : this.allHeroArr[nameOf(action.uid, action.hid)]
    if (!unit) return
    this.allHeroArr[action.only_id] = unit
    this.#ordered.push(this.heroLayer.add(unit))
    return unit
  }

  /** Heroes that stand lower are drawn in front; the fog lies right beneath the player's rearmost hero. */
  refreshOrder() {
    if (Data.temporary.scene !== 'fight') return
    const { heroLayer, forgLayer } = this
    const count = heroLayer.children.length
    const units = this.#ordered.sort((a, b) => a.y - b.y)
    let rearmost = count
    for (let i = units.length - 1; i >= 0; i--) {
      const index = Math.max(0, count - units.length + i)
      if (units[i].parent) heroLayer.setChildIndex(units[i], index)
      if (isPlayer(units[i].uid)) rearmost = Math.min(rearmost, index)
    }
    if (forgLayer.parent === heroLayer) heroLayer.setChildIndex(forgLayer, Math.max(rearmost - 1, 0))
  }

  /** The match is over: the heroes leave the board. */
  clearAll() {
    for (const unit of this.units) HeroFactory.recover(unit)
    this.#ordered = []
    this.allHeroArr = {}
    this.selfHeroArr = {}
    this.enemyHeroArr = {}
  }

  /** Returns the units by hero id. */
  #showSide(side: Side, known: Keyed<DragonHero>): Keyed<DragonHero> {
    const byHero: Keyed<DragonHero> = {}
    for (const { id, position, skinIndex } of side.heroes()) {
      const name = nameOf(side.owner(), id)
      const unit = known[name] ?? makeUnit(id, int(skinIndex || 0), SIZE)
      if (!unit) continue
      prepare(unit, id, side, side.cells()[position])
      unit.position = position
      this.allHeroArr[name] = unit
      byHero[id] = unit
      this.#ordered.push(this.heroLayer.add(unit))
    }
    return byHero
  }

  #move({ heroes, cells }: Side, byHero: Keyed<DragonHero>) {
    // until the next round they stand where the fight has left them
    if (Data.temporary.fightLoop) return
    for (const { id, position } of heroes()) {
      const unit = byHero[id]
      if (!unit) continue
      moveTo(unit, cells()[position])
      unit.position = position
    }
    this.refreshOrder()
  }

  #makeTestUnit({ hid, uid, lv, x, y }: StandAction): DragonHero | undefined {
    const unit = makeUnit(hid, getHeroSkinIndex(hid), TEST_SIZE)
    if (!unit) return
    prepare(unit, hid, { owner: () => uid, direction: 'left', drag: false }, { x, y })
    unit.growth.level(lv)
    return unit
  }
}

function prepare(unit: DragonHero, heroId: Id, side: Pick<Side, 'owner' | 'direction' | 'drag'>, cell?: BoardCell) {
  unit.taps.initDrag(side.drag)
  moveTo(unit, cell)
  unit.bindID(side.owner(), heroId)
  unit.direction(side.direction)
  unit.showBlood()
  unit.taps.clickEvent()
  unit.reset()
}
