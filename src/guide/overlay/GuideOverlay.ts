import { Data } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import { DisplayNode, Sprite } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import type { ScreenRect } from '../../framework/utils/geometry'
import { HandAni } from '../../script/HandAni'
import type { GuideAssist } from '../hints/GuideAssist'
import { GuideArrow } from './GuideArrow'

/** An area that stays lit and can be tapped. Its corner is given on the stage, and then converted to the overlay. */
export interface Hole extends ScreenRect {
  /** If its name is "bindAssist", the text box stands beside this hole, and its other fields become the hole's. */
  sign?: Record<string, unknown>
  /** How much lower the text box stands, and whether its notch is in its middle. */
  offy?: number
  point?: 'center'
}

const LAYER = 'guide'

const toShape = ({ x, y, w, h }: ScreenRect) => ({ x, y, width: w, height: h })

/** What the tutorial's overlays have in common: a dim with holes, a text box, an arrow and a finger. */
export abstract class GuideOverlay extends scene('guide/GuidePanel', { layer: LAYER, scaleX: 1, scaleY: 1 }) {
  declare readonly assist: GuideAssist

  /** Only its hit area takes taps. */
  readonly guidelayer = this.addAt(new DisplayNode(), 0)
  readonly bottom = this.guidelayer.add(new Sprite())
  readonly interaction = this.guidelayer.add(new Sprite())
  readonly arrowSprite = new GuideArrow()
  readonly fingerSprite = new HandAni()

  /** The step that is shown, and what a tap does besides leading on. */
  guideData?: GuideStep
  callBack?: () => void

  constructor() {
    super()
    const { width, height } = game
    for (const node of [this, this.guidelayer, this.bottom]) Object.assign(node, { width, height })
    this.bottom.draw.rect(0, 0, width, height, { color: '#000000' })
    this.interaction.blend = 'erase'
    this.guidelayer.name = 'guidelayer'
    this.guidelayer.mouseThrough = false
    this.fingerSprite.mouseEnabled = false
    this.assist.detach()
    this.assist.visible = true
  }

  /** Gives way to dialogs of the app, which lie beneath and could not be closed. */
  override onUpdate() {
    const { maskNode } = sceneLayer.layerOf(LAYER)
    this.visible = !sceneLayer.hasDialog
    if (maskNode) maskNode.visible = this.visible
  }

  override onDisable() {
    this.arrowSprite.stop()
    this.assist.detach()
  }

  /** Lays out the overlay for a step; returns the holes, in the overlay's coordinates. */
  protected lay(data: GuideStep, rect: Hole | Hole[] | undefined, callBack?: () => void): Hole[] {
    this.guideData = data
    this.callBack = callBack
    const whole: Hole = { x: 0, y: 0, w: this.width, h: this.height }
    const holes = [rect ?? whole].flat()
    for (const hole of holes) {
      Object.assign(hole, this.toLocal(hole))
      if (hole.sign?.name === 'bindAssist') copyAttr(hole, hole.sign)
    }
    this.#dim(data, holes)
    this.#open(data, rect && holes)
    if (data.noTigger) this.guidelayer.hitArea = [toShape({ x: 0, y: 0, w: 0, h: 0 })]
    else this.guidelayer.hitArea = (data.screenTigger ? [whole] : holes).map(toShape)
    return holes
  }

  protected showArrow({ arrow, arrowSkin = '', arrowAni = 0 }: GuideStep, hole: Hole) {
    if (arrow) this.add(this.arrowSprite).point(hole, arrowSkin, arrowAni)
  }

  protected showFinger(data: GuideStep, hole: Hole) {
    const finger = this.fingerSprite
    if (!data.finger) {
      finger.detach()
      return false
    }
    this.add(finger)
    finger.x = hole.x + hole.w * 0.75
    finger.y = hole.y + hole.h * 0.6 - finger.height / 2
    return true
  }

  /** The text box in its usual place: in the middle, at the height that the step names. */
  protected showAssist({ point = 0 }: GuideStep) {
    const assist = this.add(this.assist)
    assist.x = Math.floor((this.width - assist.width * assist.scaleX) / 2)
    assist.y = point * this.height - (assist.height * assist.scaleY) / 2
    return assist
  }

  /** Dims the screen around the holes. Without a dim there is nothing to cut holes into. */
  #dim({ bottomAlpha = 0 }: GuideStep, holes: Hole[]) {
    const { guidelayer, bottom, interaction } = this
    guidelayer.addAt(bottom, 0)
    bottom.alpha = bottomAlpha
    interaction.draw.clear()
    guidelayer.cached = bottom.visible = interaction.visible = bottomAlpha > 0
    if (bottomAlpha) for (const { x, y, w, h } of holes) interaction.draw.rect(x, y, w, h, { color: '#000000' })
  }

  /** Lets presses through to the screens beneath: anywhere while the player is free, else within the holes only. */
  #open({ through = false, auto }: GuideStep, holes?: Hole[]) {
    const { maskNode } = sceneLayer.layerOf(LAYER)
    if (!maskNode) return
    const [hole] = through && !auto ? (holes ?? []) : []
    maskNode.mouseEnabled = !through || hole !== undefined
    maskNode.hitArea = hole && around(hole, this.width, this.height)
  }
}

/** The four parts of a screen around one place. */
function around({ x, y, w, h }: ScreenRect, width: number, height: number) {
  return [
    { x: 0, y: 0, w: width, h: y },
    { x: 0, y: y + h, w: width, h: height - y - h },
    { x: 0, y, w: x, h },
    { x: x + w, y, w: width - x - w, h },
  ].map(toShape)
}

const copyAttr = <T extends object>(obj: T, root: object): T => Object.assign(obj, root)

/** The step that the tutorial shows, or the one asked for in its place. */
export const stepToShow = (repeat?: string) => (repeat ? Data.guide.getDataById(repeat) : Data.guide.data)
