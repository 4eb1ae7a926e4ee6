/*
 * Plays the opening of a win box, then lays out what was in it and hands it to the player. The
 * contents come from `Data.winBox.openResult`, which has to be filled before the panel is shown;
 * they are wrapped as `Loot`, and these objects are shared by the panel and its cells. The end of
 * the animation brings up the two lists, the button takes the loot, and a short timer closes the
 * panel. If it goes away earlier, `onDisable` takes the loot instead.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../../data/faces/cards'
import { setRune } from '../../../data/faces/heroes'
import { Words } from '../../../data/LanguageUtils'
import { isGameRes } from '../../../data/proxy/currencyFaces'
import { setRes } from '../../../data/utils/pictures'
import { type List, timers } from '../../../engine'
import { row, scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { sceneLayer } from '../../../framework/sceneLayer'
import { sound } from '../../../framework/sound'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { GoodsPicture } from '../../../script/gains/GoodsPicture'
import type { BlessFace } from '../BlessFace'
import type { Conversion } from '../Conversion'
import { Loot } from '../Loot'
import { looksOf } from './looks'

/** Frame in which the lid flies up and the light begins to turn. */
const LID_FRAME = 60
/**
 * Pause between taking the contents and closing the panel, in milliseconds.
 */
const TAKE_MS = 300
/** A line that is longer is drawn smaller. */
const LONGEST_LINE = 1000

/** A win box opens and shows its contents. The panel closes when the player takes them. */
export class WinBoxOpenAni extends scene('boxes/WinBoxOpenAni', { layer: 'panel_dark', readAgain: 'stays' }) {
  /**
   * Cards come first and currencies after them; `#showGains` relies on this order when it cuts the
   * array at the number of cards.
   */
  #loot: Loot[] = []
  #isTaken = false

  override onAwake() {
    this.btn_sure.attach(BtnScript).do(() => this.#take())
    this.openAni.mark(LID_FRAME, 'open_Label')
    this.openAni.on('mark', () => this.rotaAni.play(0, true))
    this.openAni.on('complete', () => this.#showGains())
  }

  /**
   * Puts everything back to the closed box, so that neither the flag nor the loot of an earlier
   * showing carries over.
   */
  override addParam() {
    const { card, res, type } = Data.winBox.openResult
    const looks = looksOf(type)
    sound.playSound('get')
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
    this.#isTaken = false
    this.#loot = [...card, ...res].map(content => new Loot(content))
    this.ani_c.visible = true
    this.show_c.visible = false
    setRes(this.box1, looks.closed)
    setRes(this.box2, looks.open)
    this.rotaAni.stop(0)
    this.openAni.play()
  }

  /**
   * Stops the animations and drops a pending `#close`. The loop then gives whatever was not taken
   * yet; it also meets loot that the cells have handed out, so `take` must count once per loot.
   */
  override onDisable() {
    this.openAni.stop()
    this.rotaAni.stop()
    timers.clearAll(this)
    for (const loot of this.#loot) loot.take()
  }

  #showGains() {
    const { btn_sure, cardList, resList, show_c, title } = this
    const { card, res } = Data.winBox.openResult
    this.ani_c.visible = false
    show_c.visible = true
    // The lists are filled before anything is measured, because filling sets the scale that the
    // heights below are multiplied by.
    this.#fill(cardList, this.#loot.slice(0, card.length))
    this.#fill(resList, this.#loot.slice(card.length))
    const top = title.y + title.height
    const room = btn_sure.bounds().y - top
    const [cardHeight, resHeight] = [cardList, resList].map(list => list.height * list.scaleY)
    // With both rows, the cards stand 100 below the title and the currencies 185 below the cards.
    // A lone row goes near the middle: with 900 of room and cards 355 high it begins at (900 - 45
    // - 355) / 2 = 250 below the title.
    cardList.y = res.length ? top + 100 : top + (room - 45 - cardHeight) / 2
    resList.y = card.length ? cardList.y + cardHeight + 185 : top + (room - 220 - resHeight) / 2
  }

  #fill(list: List, loot: Loot[]) {
    list.repeatX = loot.length
    list.array = loot
    list.scaleX = list.scaleY = Math.min(1, LONGEST_LINE / Math.max(1, list.width))
    list.x = (this.show_c.width - list.width * list.scaleX) / 2
  }

  #take() {
    // The button stays on screen during the pause, so further presses have to be ignored.
    if (this.#isTaken) return
    this.#isTaken = true
    for (const cell of [...this.cardList.cells, ...this.resList.cells] as ItemOpenWinBox[]) cell.getProp()
    timers.once(TAKE_MS, this, this.#close)
  }

  #close() {
    Data.winBox.getBoxReward(Data.winBox.openResult.position)
    sceneLayer.remove(this)
    eventUtils.event(EventName.HAVE_NEW_HERO_TALENT)
  }
}

/** Something that was in a win box. */
export class ItemOpenWinBox extends row('boxes/ItemOpenWinBox') {
  /**
   * `declare` narrows the types of two children without creating fields, which could overwrite
   * with `undefined` what the base constructor placed.
   */
  declare bless: BlessFace
  declare res_c: Conversion
  readonly #picture = this.icon.attach(GoodsPicture, { share: 1 })
  #loot?: Loot

  override onAwake() {
    const idOf = () => this.#loot?.content.id ?? 0
    this.card.attach(BtnScript).do(() => Control.showTalentInfoPanel(Data.cardDataArr[idOf()]))
    this.rune.attach(BtnScript).do(() => Control.showRuneInfo(idOf(), false))
    // Moves the cell above its siblings, so that the explanation is not covered by them.
    this.bless.on('explain', () => this.parent?.setChildIndex(this, this.parent.children.length - 1))
  }

  /**
   * Finds out what the id stands for by looking it up in the tables, and shows the matching face.
   * An undefined value is ignored and leaves the cell as it was.
   */
  override set dataSource(loot: Loot | undefined) {
    if (!loot) return
    this.#loot = loot
    const { bless, card, icon, newImg, res_c, rune, txt_des } = this
    const { content, isConverted } = loot
    const { adventureUtils, cardDataArr, runeData } = Data
    const { id, num } = content
    const cardRow = cardDataArr[id]
    const runeRow = runeData.excal_data[id]
    const isCurrency = isGameRes(id)

    icon.visible = isCurrency
    card.visible = cardRow !== undefined
    rune.visible = runeRow !== undefined
    bless.visible = Boolean(adventureUtils.excal_bless[id] ?? adventureUtils.excal_demon[id])
    if (isCurrency) this.#picture.show(id)
    if (cardRow) {
      setNewCardRes(card, cardRow)
      setNewCardDes(card, cardRow.baseDes)
    }
    if (runeRow) setRune(rune, runeRow)
    bless.show(id)

    res_c.show(content)
    res_c.visible = isConverted
    newImg.visible = card.visible && !isConverted
    // Currencies show their amount, cards and converted things no text, and what remains, such as
    // a new rune, `×1`.
    txt_des.text = isCurrency ? `×${num}` : isConverted || card.visible ? '' : '×1'
  }

  getProp() {
    this.#loot?.take(this)
  }
}
