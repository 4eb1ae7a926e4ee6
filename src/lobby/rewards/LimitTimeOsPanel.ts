/*
 * Shows three packs of heroes with name, price and remaining time, and sends the order when one is
 * tapped. Opening it asks for the current state and draws what is already known; later events
 * redraw either everything or just the time. States, buttons, names and hero lists belong together
 * by their index.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { amountOf } from '../../data/prices'
import { getButtonResSkin } from '../../data/proxy/currencyFaces'
import type { DisplayNode } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { viewGray } from '../../framework/utils/nodes'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { giftOf } from './gifts'

const BOUGHT = 1

/** Overseas, new players can buy one of three packs of heroes for a while. */
export class LimitTimeOsPanel extends scene('rewards/LimitTimeOsPanel', { layer: 'panel_dark', ani: 2 }) {
  /**
   * Each pack must contain a node of this name; the cast hides a missing one until a script is
   * attached to it.
   */
  readonly #buttons = [this.type1, this.type2, this.type3].map(pack => pack.child('btn_buy') as DisplayNode)

  readonly #names = [this.txt_name1, this.txt_name2, this.txt_name3]
  readonly #heroes = [this.heroes1, this.heroes2, this.heroes3]

  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({
      [EventName.UPDATE_LIMIT_TIME_INFO]: () => this.#draw(),
      // The clock has an event of its own, so the hero lists needn't be filled again when only the
      // time changes.
      [EventName.UPDATE_LIMIT_TIME_STAMP]: () => this.#drawTime(),
    })
    for (const [i, button] of this.#buttons.entries()) {
      button.attach(BtnScript).do(() => {
        Control.wait()
        // The server counts packs from 1: the button at index 0 orders pack 1, which is also the
        // number that giftOf gets below.
        game.server.send(7504, i + 1)
      })
    }
  }

  override onEnable() {
    game.server.send(7503)
    this.#draw()
  }

  #draw() {
    this.#drawTime()
    // There must be no more than three states, since a fourth would find neither button nor label.
    for (const [i, state] of Data.limitTimeData.getStates.entries()) {
      const button = this.#buttons[i]
      viewGray(button, state === BOUGHT)
      const gift = giftOf(i + 1)
      const price = amountOf(gift?.price)
      // Without a known price the button keeps the face it had.
      if (price) ButtonUtils.common(button, String(price.number), getButtonResSkin(price.id))
      this.#names[i].text = gift?.name ?? ''
      this.#heroes[i].array = ints(gift?.useResult ?? '')
    }
  }

  #drawTime() {
    const { surp_time } = Data.limitTimeData
    this.time.visible = surp_time !== ''
    this.txt_time.text = surp_time
  }
}
