/*
 * Draws one reward of a step and lets the player claim it or look up its name. The parent row
 * calls draw with a step and a kind; draw binds the claim button to that reward and shows the
 * marks that fit its state. Claiming itself is left to the attached component, and a later drawing
 * shows the result.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { getName } from '../../data/proxy/currencyFaces'
import { timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { BtnCrossScript, BtnScript } from '../../script/buttons/BtnScript'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { ClickItemGloryRoad } from './ClickItemGloryRoad'
import { Kind, type Step, stateOf } from './steps'

const TIPS_MS = 2000

/** One of the two rewards of a step. A tap on its picture tells its name. */
export class ItemRoadReward extends row('gloryRoad/ItemRoadReward') {
  readonly #picture = this.p.attach(GoodsPicture)
  readonly #claim = this.btn_get.attach(ClickItemGloryRoad)

  override onAwake() {
    this.btn_get.label = Words.TIPUTILS_BTN_LQ
    this.got.label = Words.TIPUTILS_BTN_YLQ
    this.p.attach(BtnCrossScript).do(() => {
      this.tips.visible = true
      timers.once(TIPS_MS, this, this.#closeTips)
    })
    this.notopen.attach(BtnScript).do(() => Control.sTips(Words.TIPUTILS_SWKTSJTQ))
    // A press anywhere closes the name, without waiting for the timer.
    this.attach(Hearing).to({ [EventName.STAGE_MOUSE_DOWN]: () => this.#closeTips() })
  }

  override onDisable() {
    this.breathAni.stop()
  }

  draw(step: Step, kind: Kind) {
    const { row } = step
    const [id, num] = kind === Kind.PLAIN ? [row.pid, row.num] : [row.extra_pid, row.extra_num]
    // A step may lack one of its two rewards; the cell is then hidden and the rest of it stays as
    // it was.
    this.visible = id !== undefined
    if (id === undefined) return
    this.#picture.show(id)
    this.#claim.bind(row.id, kind)
    this.txt_name.text = num ? `×${num}` : ''
    this.txt_tips.text = getName(id)
    // The text's offset from the top is used again as the margin below it.
    this.tips.height = this.txt_tips.height + 2 * this.txt_tips.y
    // The cell may now hold another reward, so a name opened for the former one must not stay.
    this.#closeTips()

    const state = stateOf(step, kind)
    const isClaimable = state === 'claimable'
    this.notyet.visible = state === 'far'
    this.notopen.visible = state === 'locked'
    this.got.visible = state === 'claimed'
    this.btn_get.visible = this.light.visible = isClaimable
    if (isClaimable) this.breathAni.play(0, true)
    else this.breathAni.stop()
  }

  #closeTips() {
    this.tips.visible = false
  }
}
