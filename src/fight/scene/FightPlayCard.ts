import { Data } from '../../data/Data'
import { DisplayNode } from '../../engine'
import { safeArea } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { game } from '../../framework/game'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { SelfHand } from '../hand/SelfHand'
import { EnemyHand } from '../hud/opponent/EnemyHand'
import type { FightScene } from './FightScene'

const MARGIN = 10
/** Distance between the record of played cards and the opponent's hand. */
const GAP = 35

/** Both hands. */
export class FightPlayCard extends DisplayNode {
  selfHand!: SelfHand
  enemyHand!: EnemyHand
  readonly #scene: FightScene

  constructor(scene: FightScene) {
    super()
    this.#scene = scene
    this.width = config.gameW
    this.height = config.gameH
    this.mouseThrough = true
    this.clearAll()
  }

  getSelfHand() {
    return this.selfHand
  }

  /** Makes new hands for the next match; the player's is drawn above the opponent's. */
  clearAll() {
    this.selfHand?.destroy()
    this.enemyHand?.destroy()
    this.enemyHand = this.add(new EnemyHand(Data.enemy))
    this.selfHand = this.add(new SelfHand(this.width, this.height))
  }

  roundStart() {
    this.selfHand.round()
    this.enemyHand.round()
    this.#place()
  }

  startFightToHide() {
    this.selfHand.wait()
    this.enemyHand.wait()
  }

  hideHand() {
    this.selfHand.startFight()
    this.enemyHand.startFight()
  }

  showHand() {
    this.selfHand.roundStart()
    this.enemyHand.roundStart()
  }

  /** Removes the tutorial's highlights from the player's hand. */
  guide() {
    const { selfHand } = this
    selfHand.tutorial.light(false)
    selfHand.triggerScrollHand(false)
    selfHand.corners.lift(false)
    selfHand.tutorial.frameText(false)
    selfHand.tutorial.lightCost(false)
  }

  /** Places the hands at the edges of the screen, which may be taller or wider than the layer. */
  #place() {
    const { selfHand, enemyHand } = this
    const left = (this.width - UIAdapter.getw()) / 2
    const top = (this.height - UIAdapter.geth()) / 2 + safeArea.height / game.scale
    enemyHand.x = left + MARGIN
    enemyHand.y = top + MARGIN + this.#scene.getStaticLayer().recordCardPanel.height + GAP
    selfHand.x = (this.width - selfHand.width * selfHand.scaleX) / 2
    selfHand.y = (this.height + UIAdapter.geth()) / 2 - selfHand.height * selfHand.scaleY
  }
}
