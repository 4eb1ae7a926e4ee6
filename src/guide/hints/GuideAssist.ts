import { Data } from '../../data/Data'
import type { GuideText } from '../../data/guideSteps'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { RichText } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import type { ScreenRect } from '../../framework/utils/geometry'
import { htmlCustomTxt } from '../../framework/utils/richText'
import { inTwoLines } from './inTwoLines'

const defaultColor = '#4f4743'
/** Twice the distance of the message from the middle of the box, downwards. */
const offy = 15
/** How far the strip with the hint overlaps the box. */
const OVERLAP = 10

/** A notch within this share of the box's left end moves the box, which may leave the screen by this distance. */
const LEAST_SHARE = 0.1
const OUTSIDE = 15

const DRAG_CARD = 'guide/tdkp.png'

interface Target extends ScreenRect {
  offy?: number
  point?: 'center'
}

/** The little lighthouse that leads through the tutorial, and its text box. */
export class GuideAssist extends scene('guide/GuideAssist', { rp: false }) {
  readonly #message = new RichText()
  #text?: GuideText

  constructor() {
    super()
    this.#message.leading = 10
    this.shadow.visible = false
    this.c.addAt(this.#message, this.c.childIndex(this.tips))
  }

  override onDisable() {
    this.#message.setRuns([])
    this.waits = false
  }

  /** Without a text only the pictures of a repeated step are left. */
  set text(record: GuideText | undefined) {
    this.c.visible = !!record
    if (!record) return
    this.#text = record
    const { frame, tips, txt_tips, useImg, finger, pill } = this
    if (record.imgTips) setRes(useImg, record.tipsImage ?? '')
    useImg.visible = !!record.imgTips
    finger.visible = pill.visible = !record.imgTips
    txt_tips.text = record.imgTips ? '' : Words.TIPUTILS_TEXT_DJPMJX
    frame.alpha = 1
    frame.visible = !!record.text_frame
    this.#write(record)
    tips.visible = !record.hideTips
    this.flag(record)
  }

  /** Shows the notch, and puts the strip where it doesn't cover what the notch points at. */
  flag({ flag, hideFlag }: GuideText) {
    for (const side of ['up', 'down', 'left', 'right'] as const) this[side].visible = side === flag && !hideFlag
    this.tips.y = flag === 'down' ? OVERLAP - this.tips.height : this.height - OVERLAP
  }

  set txtFrame(value: boolean) {
    if (!this.#text?.text_frame) this.frameVisible = value
  }

  set frameVisible(value: boolean) {
    this.frame.visible = value
    this.frame.alpha = 1
  }

  /** Shows a small mark if a tap anywhere leads on. */
  set waits(value: boolean) {
    this.more.visible = value
    if (value) this.moreAni.play(0, true)
    else this.moreAni.stop()
  }

  /** Shows pictures in place of words: what to do with the hand, and the current hint. */
  set repeatView(step: string | undefined) {
    this.friendly.visible = true
    if (step) this.#message.setRuns([])
    const hand = Data.temporary.fightScene?.getCardLayer().selfHand
    this.repeatIcon.visible = !!step && (!hand || hand.itemArr.length > 0)
  }
  set repeatImage(path: string) {
    setRes(this.repeatIcon, path || DRAG_CARD)
  }
  set friendlyImage(path: string) {
    setRes(this.friendly, path)
  }

  /** Moves beside a place of the overlay, with the notch towards it; without a flag it stays where it is. */
  pointAt(flag: GuideText['flag'], { x, y, w, h, offy = 0, point }: Target) {
    const { scaleX: scale, width, height } = this
    const middle = { x: x + w / 2, y: y + h / 2 }
    const isCentred = point === 'center'
    if (flag === 'up' || flag === 'down') {
      const notch = () => (isCentred ? width / 2 : (middle.x - this.x) / scale)
      this.y = (flag === 'up' ? y + h : y - height * scale) + offy
      if (flag === 'down' && notch() < width * LEAST_SHARE)
        this.x = Math.max((middle.x - this.x) / scale - width / 2, -OUTSIDE * game.scale)
      this[flag].x = notch()
    } else if (flag) {
      this.x = flag === 'right' ? x - width * scale : x + w
      this.y = middle.y - (height * scale) / 2 + offy
      this[flag].y = (middle.y - this.y) / scale
      if (isCentred) this[flag].x = height / 2
    }
  }

  /** Moves above the place that the player has to touch, if the box would cover it. */
  makeWay({ y, h }: ScreenRect) {
    const height = this.height * this.scaleY
    if (this.y < y + h && this.y + height > y) this.y = Math.max(0, y - height)
  }

  /** A text that has no good place for a break gets lines of equal length, so that none holds a single character. */
  #write({ text, color }: GuideText) {
    const { shadow } = this
    const message = this.#message
    const words = text.map(piece => LanguageUtils.fylabels(piece) ?? '')
    const fits = (line: string) => {
      shadow.text = line
      return shadow.textWidth <= shadow.width
    }
    const pieces = fits(words.join('')) ? words : inTwoLines(words, fits)
    shadow.text = words.join('')
    const lines = pieces ? 1 : Math.ceil(shadow.textWidth / shadow.width)
    const width = lines > 1 ? Math.min(shadow.width, shadow.textWidth / lines + 1.5 * shadow.fontSize) : shadow.width
    const style = { fontSize: shadow.fontSize, width, height: 'auto', color: defaultColor } as const
    const runs = (pieces ?? words).flatMap((piece, i) => [piece, { color: color[i] ?? defaultColor, bold: true }])
    htmlCustomTxt(message, { ...style, align: 'center', valign: 'middle' }, ...runs)
    message.x = shadow.x + (shadow.width - width) / 2
    message.y = Math.floor(Math.trunc(this.height - message.height + offy) / 2)
  }
}
