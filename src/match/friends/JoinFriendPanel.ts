/*
 * Lets the player type the number of a room on a keypad and asks the server to let him in. A
 * script on the panel keeps the typed digits as a string, and each key hands a changed string to
 * one method, which cuts it to length and redraws the cells. Joining sends the string as a number.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { Component, type Label, type Picture, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const LENGTH = 6
const POP_MS = 100

const NOT_READY = 0

/** Makes the keys of its panel type the number of a room. */
class JoinFriendScript extends Component {
  declare owner: JoinFriendPanel
  numberStr = ''

  override onAwake() {
    const { btn_clear, btn_delete, btn_join } = this.owner
    // The string is read when the key is pressed, not when it is wired, so each digit goes behind
    // those typed so far.
    for (const digit of '0123456789') this.#key(`number_${digit}`, () => this.#type(this.numberStr + digit))
    btn_delete.attach(BtnScript).do(() => this.#type(this.numberStr.slice(0, -1)))
    btn_clear.attach(BtnScript).do(() => this.#type(''))
    btn_join.attach(BtnScript).do(() => this.#join())
  }

  override onEnable() {
    this.#type('')
  }

  #key(name: string, press: () => void) {
    this.owner.child(name)?.attach(BtnScript).do(press)
  }

  #type(number: string) {
    const typed = this.numberStr.length
    // A seventh digit is cut off, so "1234567" stays "123456".
    this.numberStr = number.slice(0, LENGTH)
    // Places from the old length onwards count as new. Typing 3 after "12" fades in place 2 alone;
    // deleting leaves no new digit and so no fade.
    for (let place = 0; place < LENGTH; place++) this.#draw(place, place >= typed)
  }

  /** A typed digit stands on paper, and fades in when it is new. */
  #draw(place: number, isNew: boolean) {
    const cell = this.owner.child<Picture>(`digit_${place}`)
    const label = cell?.child<Label>(`txt_number_${place}`)
    if (!cell || !label) return
    const digit = this.numberStr[place] ?? ''
    label.text = digit
    setRes(cell, digit ? 'comp/paper.png' : 'comp/well.png')
    if (!digit || !isNew) return
    label.alpha = 0
    tweens.to(label, { alpha: 1 }, POP_MS)
  }

  #join() {
    // Without a digit nothing is sent; Number('') would give 0.
    if (!this.numberStr) return
    Control.wait()
    // Leading zeros are lost here: "000042" asks for room 42.
    game.server.send(3110, Number(this.numberStr), NOT_READY)
  }
}

/** The player types the number of a friend's room. */
export class JoinFriendPanel extends scene('friends/JoinFriendPanel', { layer: 'panel_dark', readAgain: 'stays' }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    // The script looks up the keys and buttons on its owner, so it works only on this panel.
    this.attach(JoinFriendScript)
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_JRFJ
    this.txt_prompt.text = Words.TIPUTILS_TEXT_QSRHYID
    this.btn_join.label = Words.TIPUTILS_BTN_JIARU
    this.btn_delete.label = Words.TIPUTILS_BTN_SC
    this.btn_clear.label = Words.TIPUTILS_BTN_QK
  }
}
