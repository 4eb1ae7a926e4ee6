import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { timers } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { sceneLayer } from '../../../framework/sceneLayer'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Backdrop, NIGHT } from '../../../script/popups/Backdrop'
import type { ItemAdventureMapGain } from './ItemAdventureMapGain'

const COLUMNS = 4
const CLOSE_MS = 300
const POP_INTERVAL_MS = 120

/** Shows what was in the box of an island. The server has credited it already; the client does at the player's tap. */
export class AdventureMapCrossBoxRewardPanel extends scene('map/AdventureMapCrossBoxRewardPanel', {
  layer: 'panel_dark',
  readAgain: 'stays',
}) {
  /** Whether the client has yet to credit the gains: not if a new login has told the amounts since. */
  #isOwed = () => false

  override onAwake() {
    this.attach(Backdrop, NIGHT)
    this.btn_sure.attach(BtnScript).do(() => this.#take())
  }

  override addParam(isOwed = Data.delayUtils.sameLogin()) {
    const { resList } = this
    const gains = Data.adventureMapData.boxGains
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
    this.#isOwed = isOwed
    resList.repeatX = Math.min(gains.length, COLUMNS)
    resList.array = gains
    resList.x = (this.width - resList.width) / 2
    for (const [i, cell] of this.#cells.entries()) cell.pop(i * POP_INTERVAL_MS)
    this.rotaAni.play(0, true)
  }

  /** Credits the gains, however the panel was closed. */
  override onDisable() {
    this.rotaAni.stop()
    timers.clearAll(this)
    this.#credit()
  }

  get #cells() {
    return this.resList.cells as ItemAdventureMapGain[]
  }

  #take() {
    this.#credit()
    timers.once(CLOSE_MS, this, () => sceneLayer.remove(this))
  }

  #credit() {
    const isOwed = this.#isOwed()
    this.#isOwed = () => false
    if (isOwed) for (const cell of this.#cells) cell.getProp()
  }
}
