import type { DrawnThing } from '../../../data/player'
import { setRes } from '../../../data/utils/pictures'
import { type DisplayNode, type Timeline, tweens } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { log } from '../../../framework/config'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { sceneLayer } from '../../../framework/sceneLayer'
import { sound } from '../../../framework/sound'
import { BtnScript } from '../../../script/buttons/BtnScript'
import type { BottomIcon } from '../../main/BottomIcon'
import type { Conversion } from '../Conversion'
import { Loot } from '../Loot'

const TURN_MS = 180

/** What hides a thing until it is turned over. */
interface Wrapping extends DisplayNode {
  twinkleAni: Timeline
  /** Its mark is the moment at which the face appears. */
  turnAni: Timeline
}

/** Something out of a pack: it lies face down until it is turned over, and is taken in the end. */
export abstract class ItemOpen extends row('boxes/ItemOpen') {
  declare conversion: Conversion
  loot = new Loot({ id: 0, num: 0 })
  isTurned = false
  /** The tab to which a new thing flies. */
  protected readonly aim: 'card' | 'bag' = 'bag'
  readonly #wrapping: Wrapping

  constructor(wrapping: Wrapping, face: DisplayNode) {
    super()
    this.anchorX = this.anchorY = 0.5
    this.#wrapping = this.wrap_c.add(wrapping)
    Object.assign(this.face.add(face), { x: -face.width / 2, y: -face.height / 2 })
    wrapping.turnAni.on('mark', () => this.#reveal())
    wrapping.attach(BtnScript).do(() => this.#open())
  }

  /** Lays another thing here, face down. */
  lay(content: DrawnThing) {
    this.loot = new Loot(content)
    this.isTurned = false
    this.#hideFace()
    this.#wrapping.turnAni.stop(0)
    this.#wrapping.twinkleAni.play(0, true)
  }

  turn() {
    this.isTurned = true
    this.#hideFace()
    this.#wrapping.twinkleAni.stop(0)
    this.#wrapping.turnAni.play()
    eventUtils.event(EventName.UPDATE_OPENBOX_ITEM_COUNT)
  }

  /** Credits the thing. In this time a new one flies to its tab, a converted one fades. Gives true for a new one. */
  take(ms: number): boolean {
    const { conversion, face, loot, newImg } = this
    loot.take(this)
    newImg.visible = conversion.visible = false
    if (loot.isConverted) tweens.to(face, { alpha: 0 }, ms, { ease: 'quartIn' })
    else this.#fly(ms)
    return !loot.isConverted
  }

  /** Draws the thing and gives the picture that marks it as new, if there is one. */
  protected abstract draw(content: DrawnThing): string

  #open() {
    if (this.isTurned) return
    sound.playSound('turnCard')
    this.turn()
  }

  #hideFace() {
    const { conversion, face, height, newImg, width } = this
    tweens.clear(face)
    Object.assign(face, { x: width / 2, y: height / 2, scaleX: 1, scaleY: 1, alpha: 1 })
    face.visible = newImg.visible = conversion.visible = false
  }

  #reveal() {
    const { conversion, face, loot, newImg } = this
    setRes(newImg, this.draw(loot.content))
    conversion.show(loot.content)
    loot.own()
    face.visible = true
    face.scaleX = 0
    const tell = () => {
      newImg.visible = !loot.isConverted
      conversion.visible = loot.isConverted
    }
    tweens.to(face, { scaleX: 1 }, TURN_MS, { ease: 'backOut', done: tell })
  }

  #fly(ms: number) {
    const tabs = sceneLayer.get<BottomIcon>('BottomIcon')
    const tab = tabs?.onDisplay && tabs.btnPoint(this.aim)
    if (tab) tweens.to(this.face, { ...this.toLocal(tab), scaleX: 0, scaleY: 0 }, ms, { ease: 'quartIn' })
    else log('there are no tabs to fly to')
  }
}
