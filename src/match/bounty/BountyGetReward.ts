import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ShareScript } from '../../script/buttons/ShareScript'
import { Hearing } from '../../script/Hearing'
import { Backdrop } from '../../script/popups/Backdrop'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { digitPictures, ImageFont } from '../../script/texts/ImageFont'
import { showRewards } from './rewards'

/** Place and size of the number of wins. */
const WINS = { y: 265, scaleX: 1.3, scaleY: 1.3 }
/** Negative, since the digits are narrower than their pictures. */
const GAP = -42
/** Least number of wins at which the player learns how many others have fewer. */
const MANY_WINS = 7

const GLYPHS = { ...digitPictures('bounty_scene/#.png'), s: 'bounty_scene/tt_s.png' }

/** The end of the run, and what it has brought. */
export class BountyGetReward extends scene('bounty/BountyGetReward', { layer: 'panel_dark', ani: 2 }) {
  readonly #wins = this.c.add(Object.assign(new ImageFont(GLYPHS, 'center', 'center', GAP), WINS))

  override onAwake() {
    // without a backdrop the rays would light up the scene behind them
    this.attach(Backdrop)
    this.btn_look.attach(ShareScript).share({ title: Words.TIPUTILS_DEFAULT_SHARE, location: 'bounty' })
    this.btn_close.attach(BtnScript).do(() => Control.showMain())
    this.attach(ClickStageRemove)
      .showTips(this.c)
      .doSelf(() => Control.showMain())
    this.attach(Hearing).to({
      [EventName.BOUNTY_OVERSTEP]: () => {
        this.txt_cy.text = `${Data.bountyRoom.overstep}%`
      },
    })
  }

  override onEnable() {
    const { winNumber } = Data.bountyRoom
    sound.playSound('get')
    this.lightAni.play(0, true)
    this.btn_look.label = Words.TIPUTILS_BTN_SHARE
    showRewards(this.list, winNumber)
    this.#wins.text = `${winNumber}s`
    this.#wins.x = this.c.width / 2
    this.over_c.visible = winNumber >= MANY_WINS
    Control.wait()
    game.server.send(3581, winNumber)
  }

  override onDisable() {
    this.lightAni.stop()
  }
}
