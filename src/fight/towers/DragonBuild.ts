import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { isPlayer } from '../../data/proxy/decks'
import { attempt } from '../../engine'
import { DragonBase } from '../../framework/DragonBase'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { Hearing } from '../../script/Hearing'
import { FightBuildBlood } from './FightBuildBlood'
import type { Side, TowerRow } from './towerTables'

const ATTACK_RATE = 2
const FALL_RATE = 1.5

/** Where the player's emotes appear, measured from the foot of the player's big tower. */
const CHAT = { tower: 'down_big', x: -7, y: -330 }

/** A tower: it glows, shoots and falls. While its skeleton loads, it remembers what it has to show. */
export class DragonBuild extends DragonBase {
  readonly index: number
  readonly blood: FightBuildBlood
  /** The health that is shown; absent until it is set for the first time. */
  bloodValue?: number
  isBomb = false
  #afterAttack?: () => void

  constructor(
    readonly data: TowerRow,
    readonly belong: Side,
  ) {
    super()
    this.index = data.index
    this.x = data.x
    this.y = data.y
    this.blood = new FightBuildBlood(belong)
    this.blood.scaleX = data.blood_scale
    this.blood.scaleY = data.blood_scale
    this.blood.x = data.blood_offx
    this.blood.y = -this.blood.height * data.blood_scale
    this.blood.visible = false
    this.add(this.blood)
    this.attach(Hearing).to({ [EventName.SHOW_CHAT]: this.#showChat })
  }

  override resComplete() {
    super.resComplete()
    this.skeleton?.on('stopped', () => this.isBomb || this.#rest())
    this.blood.visible = true
  }

  /** A tower whose picture is missing still shows its health. */
  override resMissing() {
    super.resMissing()
    this.blood.visible = true
  }

  override play() {
    if (this.isBomb) this.#act('Dead', FALL_RATE)
    else this.#act('Idle', 1, true)
  }

  /** Shoots, and calls back when the tower has come to rest again. */
  attack(callBack?: () => void) {
    if (this.isBomb) return
    this.#afterAttack = callBack
    this.#act('ATK', ATTACK_RATE)
  }

  /** Health that the server has not told yet counts as full. */
  setBlood(value = -1) {
    this.bloodValue = value >= 0 ? value : this.data.maxHP
    this.blood.setBlood(this.bloodValue)
    if (this.bloodValue <= 0) this.bomb()
  }

  bomb() {
    if (this.isBomb) return
    this.isBomb = true
    this.play()
    sound.playSound('boom')
    this.blood.detach()
  }

  /** Lets the tower stand again with full health. */
  reset() {
    this.isBomb = false
    this.bloodValue = this.data.maxHP
    this.blood.maxBlood = this.data.maxHP
    this.add(this.blood)
    this.play()
  }

  #rest() {
    const done = this.#afterAttack
    this.#afterAttack = undefined
    this.play()
    done?.()
  }

  readonly #showChat = (id: number, uid: Id) => {
    if (this.data.towerName !== CHAT.tower || !isPlayer(uid)) return
    const point = this.toStage({ x: CHAT.x * game.scale, y: CHAT.y * game.scale })
    attempt(() => Data.temporary.fightScene?.showBuildChat(point, id))
  }

  #act(name: string, rate: number, loop = false) {
    const { skeleton } = this
    if (!skeleton) return
    skeleton.rate = rate
    skeleton.play(name, loop)
  }
}
