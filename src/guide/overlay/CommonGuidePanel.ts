import { Data } from '../../data/Data'
import { Component, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { SWIPE } from './GuideArrow'
import { GuideOverlay, type Hole } from './GuideOverlay'

/** Movements of the arrow, by the numbers that this overlay has for them. */
const MOVES: Record<number, number> = { 1: 1, 2: 2, 3: 3, 4: SWIPE }

class CloseOnPress extends Component {
  override onStageMouseDown() {
    sceneLayer.remove(CommonGuidePanel)
  }
}

/** Shows any step of the tutorial as a hint, until the next press. */
export class CommonGuidePanel extends GuideOverlay {
  override onAwake() {
    this.attach(CloseOnPress)
    // the press would close the hint before a click is complete
    this.guidelayer.on('mousedown', () => this.guideHandler())
  }

  /** Shows a step, or `repeat` in its place. */
  override addParam(step: number, rect?: Hole | Hole[], callBack?: () => void, repeat?: number, tipsImage = '') {
    const data = Data.guide.getDataByStep(repeat ?? step)
    if (!data) return
    const [hole] = this.lay(data, rect, callBack)
    const { arrowAni = 0 } = data
    if (arrowAni in MOVES) this.showArrow({ ...data, arrowAni: MOVES[arrowAni] }, hole)
    if (data.content || data.repeat) {
      const assist = this.showAssist(data)
      assist.friendlyImage = tipsImage
      assist.text = data.text
      assist.repeatIcon.visible = false
      assist.txtFrame = !data.bottomAlpha
      assist.pointAt(data.text?.flag, hole)
    } else this.assist.detach()
    this.showFinger(data, hole)
  }

  guideHandler() {
    const { callBack, guideData } = this
    sound.button()
    sceneLayer.remove(this)
    if (guideData?.save) Data.guide.save(guideData.saveStep)
    callBack?.()
    if (guideData?.needServer) return
    const { delay = 0 } = Data.guide.data ?? {}
    if (delay) timers.once(delay, this, goOn)
    else goOn()
  }
}

const goOn = () => eventUtils.event(EventName.DO_GUIDE)
