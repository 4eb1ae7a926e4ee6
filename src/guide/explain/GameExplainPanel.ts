import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { type DisplayNode, doubleTap, type Label, Sprite, timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { BtnScript } from '../../script/buttons/BtnScript'
import { TwinkleAnimation } from '../hints/TwinkleAnimation'

/** Time between two characters, and pause after a sentence that a tap has completed. */
const TYPE_MS = 100
const PAUSE_MS = 300

/** The step of the tutorial that tells the story. */
const STORY = 'n01'

/** Where the finger taps the start button, as shares of its size. */
const FINGER = { x: 0.6, y: 0.3 }

const chapter2 = (...lines: number[]) => lines.map(line => `TIPUTILS_GAMEEXPLAIN_CHAPTER_2_${line}`)

/** Lines that belong to one sentence. */
const labelGroups = [['TIPUTILS_GAMEEXPLAIN_CHAPTER_1'], chapter2(1, 2), chapter2(3, 4), chapter2(5, 6), chapter2(7, 8)]

const textOf = ({ name }: DisplayNode) => LanguageUtils.fylabels(Words[name as WordKey])

/** The story with which the game begins, typed letter by letter. */
export class GameExplainPanel extends row('guide/GameExplainPanel') {
  chapter = 1
  /** Lines that are still to come, and the one that is typed. */
  labels: Label[] = []
  label?: Label
  labelContent = ''
  contentIndex = 0
  /** All lines of each chapter. */
  readonly #lines = [this.c_chapter1, this.c_chapter2].map(group => [...group.children] as Label[])

  override onAwake() {
    const { width, height } = this
    const backdrop = this.addAt(new Sprite(), 0)
    Object.assign(backdrop, { x: -width / 2, y: -height / 2, width: width * 2, height: height * 2 })
    backdrop.draw.rect(0, 0, backdrop.width, backdrop.height, { color: '#000000' })
    backdrop.attach(BtnScript).do(() => this.#hurry())
    this.btn_chapter1.attach(TwinkleAnimation)
    this.btn_chapter1.attach(BtnScript).do(() => this.#start(2))
    this.btn_start.attach(BtnScript).do(() => this.detach())
  }

  override onEnable() {
    this.txt_ap.text = Words.TIPUTILS_ANYPOINT
    this.txt.text = Words.TIPUTILS_BTN_STARTFIGHT
    this.#start(1)
  }

  /** Closing the story ends its step, unless the tutorial has already moved on. */
  override onDisable() {
    // it covers the lobby as a screen would
    doubleTap.changed()
    timers.clearAll(this)
    const { guide } = Data
    if (guide.data?.id !== STORY) return
    guide.step++
    guide.save()
    eventUtils.event(EventName.DO_GUIDE)
  }

  get #group(): DisplayNode {
    return this.chapter === 1 ? this.c_chapter1 : this.c_chapter2
  }

  #start(chapter: number) {
    const { c_chapter1, c_chapter2, btn_chapter1, btn_chapter2, txt_ap } = this
    this.chapter = chapter
    txt_ap.visible = true
    btn_chapter1.visible = btn_chapter2.visible = false
    c_chapter1.visible = chapter === 1
    c_chapter2.visible = chapter === 2
    this.labels = [...this.#lines[chapter - 1]]
    this.#group.detachAll()
    this.#takeNext()
    timers.every(TYPE_MS, this, this.#type)
  }

  #takeNext() {
    const label = this.labels.shift()
    this.label = label
    if (!label) return this.#end()
    this.labelContent = textOf(label)
    this.contentIndex = 0
    label.text = ''
    this.#group.add(label)
  }

  #type() {
    if (!this.label) return
    this.contentIndex++
    this.label.text = this.labelContent.slice(0, this.contentIndex)
    if (this.contentIndex >= this.labelContent.length) this.#takeNext()
  }

  /** A tap completes the sentence. */
  #hurry() {
    const { label } = this
    if (!label) return
    timers.clearAll(this)
    label.text = this.labelContent
    for (const name of labelGroups.find(group => group.includes(label.name)) ?? []) {
      const line = this.labels.find(other => other.name === name)
      if (!line) continue
      this.labels.splice(this.labels.indexOf(line), 1)
      line.text = textOf(line)
      this.#group.add(line)
    }
    timers.once(PAUSE_MS, this, this.#goOn)
    this.#takeNext()
  }

  #goOn() {
    timers.every(TYPE_MS, this, this.#type)
  }

  #end() {
    timers.clearAll(this)
    // from now on only the button leads on
    this.txt_ap.visible = false
    if (this.chapter === 1) {
      this.btn_chapter1.visible = true
      return
    }
    const { btn_chapter2: button } = this
    button.visible = true
    Control.showFingerPanel(
      button.toStage({ x: button.width * FINGER.x, y: button.height * FINGER.y }),
      undefined,
      true,
    )
  }
}
