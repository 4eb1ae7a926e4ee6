import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import { getEnemyAliveTower, getSelfAliveTower } from '../../data/proxy/fight'
import { FREE_MODEL } from '../../data/roomModes'
import { DisplayNode, timers } from '../../engine'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { Hearing } from '../../script/Hearing'
import { DragonBuild } from './DragonBuild'
import { TowerShot } from './TowerShot'
import { BIG, type Side, towerPointArr } from './towerTables'

/** The server tells the result of a match within this time after the last tower has fallen. */
const RESULT_MS = 5000
/** How often the client reports in the tutorial's rooms that it is ready, until the next round starts. */
const READY_MS = 500

/** What differs between the two sides. */
interface BuildSettings {
  side: Side
  /** Size of the skeletons. */
  scale: number
  /** The tower skin in use, and the health by tower. */
  skin(): number
  hp(): Keyed<number>
  /** Order of the two tower layers while this side shoots. */
  order: 'upAttack' | 'downAttack'
  opponent(): FightBuild | undefined
}

/** The three towers of a side. The big one shoots when its side has won the fight phase. */
export class FightBuild extends DisplayNode {
  buildArr: DragonBuild[] = []
  readonly settings: BuildSettings
  readonly #shot = new TowerShot(this)

  constructor(settings: BuildSettings) {
    super()
    this.settings = settings
    this.width = config.gameW
    this.height = config.gameH
    this.mouseThrough = true
    this.attach(Hearing).to({ [EventName.UPDATE_FIGHT_BUILD]: () => this.updateBuildBlood() })
  }

  override onEnable() {
    this.initBuild()
  }

  override onDisable() {
    this.clearRequest()
    this.clearCheckRoomTimer()
    this.#shot.stop()
  }

  /** Makes the towers anew, since both players may have changed their tower skins since the last match. */
  initBuild() {
    for (const tower of this.buildArr) tower.destroy()
    const { side, scale, skin } = this.settings
    this.buildArr = towerPointArr[side].map(row => {
      const tower = this.add(new DragonBuild(row, side))
      tower.init(Data.towerUtils.getUrlByNumber(skin(), row.number), 0, scale)
      return tower
    })
  }

  roundStart() {
    this.clearRequest()
    this.#shot.stop()
    this.updateBuildBlood()
    for (const { blood } of this.buildArr) blood.fightState = false
  }

  fightStart() {
    for (const { blood } of this.buildArr) blood.fightState = true
  }

  /** In free matches after the tutorial, only the big towers stand. */
  clearAll() {
    this.#shot.stop()
    const onlyBig = Data.room.model === FREE_MODEL && !Data.guide.inGuide
    for (const tower of this.buildArr) {
      if (onlyBig && tower.index !== BIG) tower.detach()
      tower.reset()
    }
  }

  /** Shows the health that the server has told last. */
  updateBuildBlood() {
    const hp = this.settings.hp()
    for (const tower of this.buildArr) tower.setBlood(hp[tower.index])
  }

  /** The tower that is shot at next: the small ones fall first, the left one before the right one. */
  getAttackedTower(): DragonBuild | undefined {
    const standing = this.buildArr.filter(({ bloodValue = 0 }) => bloodValue > 0)
    return standing.sort((a, b) => a.index - b.index)[0]
  }

  getMainTower(): DragonBuild | undefined {
    return this.buildArr.find(({ index }) => index === BIG)
  }

  /** Shoots at the opponent's first tower, whose damage is shown when the shot hits. */
  attack() {
    const opponent = this.settings.opponent()
    const shooter = this.getMainTower()
    const target = opponent?.getAttackedTower()
    if (!opponent || !shooter || !target) return
    this.#shot.fire(shooter, target, () => this.#hit(opponent))
  }

  #hit(opponent: FightBuild) {
    const { temporary, room, guide } = Data
    temporary.buildAttack = true
    this.updateBuildBlood()
    opponent.updateBuildBlood()
    if (!getSelfAliveTower() || !getEnemyAliveTower()) timers.once(RESULT_MS, this, this.#checkRoom)
    if (temporary.fightEnd) temporary.fightScene?.showResult()
    if (room.isGuide && guide.autoReady) this.requestNextRound()
    guide.next('fight_over')
  }

  /** Called when the match has its result, which then need not be asked for. */
  clearCheckRoomTimer() {
    timers.clear(this, this.#checkRoom)
  }

  #checkRoom() {
    if (config.fightDebugger) return
    Data.temporary.reConnect = true
    game.server.send(2400)
  }

  requestNextRound() {
    timers.every(READY_MS, this, this.#reportReady)
  }

  clearRequest() {
    timers.clear(this, this.#reportReady)
  }

  #reportReady() {
    game.server.send(4040)
  }
}

const scene = () => Data.temporary.fightScene

/** The opponent's towers, at the top of the board. */
export class FightEnemyBuild extends FightBuild {
  constructor() {
    super({
      side: 'enemy',
      scale: 0.75,
      skin: () => Data.enemy.towerNumber,
      hp: () => Data.room.enemyTowerHp,
      order: 'upAttack',
      opponent: () => scene()?.getDownBuildLayer(),
    })
  }
}

/** The player's towers, at the bottom. */
export class FightSelfBuild extends FightBuild {
  constructor() {
    super({
      side: 'self',
      scale: 0.85,
      skin: () => Data.user.towerNumber,
      hp: () => Data.room.selfTowerHp,
      order: 'downAttack',
      opponent: () => scene()?.getUpBuildLayer(),
    })
  }
}
