import { Data } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import { doubleTap, type StageEvent } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { GuideOverlay, type Hole, stepToShow } from './GuideOverlay'
import { ClickGuidelayerScript, ClickGuideScript, TAPPED } from './taps'

/** Shows the current step of the tutorial over the whole screen. */
export class GuidePanel extends GuideOverlay {
  override onAwake() {
    this.attach(ClickGuideScript)
    this.guidelayer.attach(ClickGuidelayerScript)
  }

  override onEnable() {
    eventUtils.on(TAPPED, this, this.guideHandler)
  }

  override onDisable() {
    eventUtils.off(TAPPED, this, this.guideHandler)
    super.onDisable()
  }

  /** Shows the current step, or `repeat` in its place, with pictures of what to do and why. */
  override addParam(
    rect?: Hole | Hole[],
    callBack?: () => void,
    repeat?: string,
    tipsImage = '',
    repeatTipsImage = '',
  ) {
    const data = stepToShow(repeat)
    if (!data) return
    if (data.doNext === 'trigger') this.triggerNext()
    const holes = this.lay(data, rect, callBack)
    // a long press beside the hole has to be noticed here
    this.mouseThrough = !data.keepdownTrigger
    if (!rect && data.screenTigger && data.bottomAlpha) this.addAt(this.bottom, 0)
    this.showArrow(data, holes[0])
    if (data.content || data.repeat) {
      this.#speak(data, holes, tipsImage, repeatTipsImage)
      this.assist.waits = data.doNext === 'click' && (!rect || !!data.screenTigger)
    } else this.assist.detach()
    if (this.showFinger(data, holes[0])) {
      this.fingerSprite.setScale(data.fingerScale)
      this.fingerSprite.play(data.fingerType)
    }
  }

  /** Ends a step that is over as soon as it is shown. */
  triggerNext() {
    Data.guide.advance()
  }

  /** The player has tapped the hole. */
  guideHandler(event?: StageEvent) {
    const { callBack, guideData } = this
    event?.stop()
    sound.button()
    if (guideData?.triggerRemove) sceneLayer.remove(this)
    const isLeft = guideData?.doNext === 'click'
    if (isLeft) Data.guide.advance()
    callBack?.()
    if (!isLeft) return
    eventUtils.event(EventName.DO_GUIDE)
    // the next step may show at once, and the second half of a double tap isn't meant for it
    doubleTap.changed()
  }

  #speak(data: GuideStep, holes: Hole[], tipsImage: string, repeatTipsImage: string) {
    const assist = this.showAssist(data)
    assist.friendlyImage = tipsImage
    assist.text = data.text
    assist.repeatView = data.repeat
    assist.repeatImage = repeatTipsImage
    assist.pointAt(data.text?.flag, holes.find(({ sign }) => sign?.name === 'bindAssist') ?? holes[0])
    if (data.through && !data.auto) assist.makeWay(holes[0])
    assist.txtFrame = !data.bottomAlpha
  }
}
