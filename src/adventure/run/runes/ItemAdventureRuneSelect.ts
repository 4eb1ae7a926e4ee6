import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setRune, setRuneStarTwinkle } from '../../../data/faces/heroes'
import { Words } from '../../../data/LanguageUtils'
import { row } from '../../../framework/BaseScene'
import { sound } from '../../../framework/sound'
import { BtnCrossScript, BtnScript } from '../../../script/buttons/BtnScript'
import { sendToBar } from '../../../script/gains/flight'
import { AdventureSelectData } from '../AdventureSelectData'

/** A rune on offer. If its hero uses it already, it is shown at the level that he would reach. */
export class ItemAdventureRuneSelect extends row('run/ItemAdventureRuneSelect') {
  /** Runs after every tap. */
  choiceBack?: () => void
  #value = ''
  /** The rune at the level that the hero would have. */
  #shown = ''

  override onAwake() {
    this.attach(BtnCrossScript).do(() => this.#toggle())
    this.btn_info.attach(BtnScript).do(() => {
      Control.showRuneInfo(this.#shown, false, Data.runeData.getMaxRuneDes(this.#value))
    })
  }

  override onDisable() {
    this.#tick(false)
  }

  override set dataSource(rune: string | undefined) {
    const { adventureUtils, runeData } = Data
    this.#value = rune ?? ''
    this.#tick(false)
    this.visible = !!rune
    if (!rune) return
    this.#shown = String(runeData.getUsedRunesCanUplv(adventureUtils.adventureFightHero, rune) ?? rune)
    const row = runeData.excal_data[this.#shown]
    if (!row) return
    setRune(this.rune, row)
    setRuneStarTwinkle(this.rune, runeData.getRuneLevelIndex(this.#shown))
  }

  get value() {
    return this.#value
  }

  /** Lets the rune, which the player has got, fly into the bar below. */
  getRune() {
    this.#tick(false)
    sendToBar(this.rune, 'rune')
  }

  #toggle() {
    const { selectlist, selectNumber } = AdventureSelectData
    const place = selectlist.indexOf(this.#value)
    if (this.tick.visible) {
      if (place >= 0) selectlist.splice(place, 1)
      this.#tick(false)
    } else if (selectlist.length < selectNumber) {
      selectlist.push(this.#value)
      this.#tick(true)
    } else Control.sTips(Words.TIPUTILS_TEXT_CCSX)
    this.choiceBack?.()
    sound.playSound('takecard')
  }

  #tick(isTicked: boolean) {
    this.tick.visible = this.disc.visible = isTicked
  }
}
