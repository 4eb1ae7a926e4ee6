/*
 * Shows the cups, the level and the next reward of the glory road on nodes that belong to the main
 * scene. Won cups pass through a queue: `gain` adds them, `#show` lets them fly, and only after
 * the landing are they credited to the data and the bar drawn with animation. `draw` takes all it
 * needs from `Data.gloryRoad`, so it can be called at any time to catch up.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { Members } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { CommonProgress } from '../../script/CommonProgress'
import { FlyLight } from '../../script/gains/FlyLight'
import { beckon } from './Beckon'
import { GainQueue } from './GainQueue'
import { lightUp } from './lightUp'

/** How far the player is on the glory road. Cups that were won fly into it. */
export class RoadBox {
  readonly #light: FlyLight
  readonly #gains = new GainQueue<number>(
    (cups, landed) => this.#show(cups, landed),
    cups => {
      // The cups are credited before anything is drawn, since `draw` reads the new amount from the
      // data. The result tells whether the bar is to refill for a new level.
      const isNewLevel = Data.gloryRoad.gainCups(cups)
      if (this.#view.btn_box.onDisplay) this.draw(true, isNewLevel)
      // the player has gone on, perhaps to the glory road itself
      else eventUtils.event(EventName.UPDATE_GLORYROAD_FINAL_BOX)
    },
  )
  readonly #view: Members<'main/MainScene'>

  constructor(view: Members<'main/MainScene'>) {
    this.#view = view
    this.#light = view.btn_box.attach(FlyLight).starSkin('main_scene/ic_jb1.png')
    view.boxAni.stop(0)
  }

  draw(animated = false, refill = false) {
    const view = this.#view
    const { gloryRoad } = Data
    // With an empty `info` there is no level: the text reads 0/0, the level shows as 1 and the bar
    // is full.
    const [cups = 0, needed = 0, level] = gloryRoad.info
    const bar = view.bar.component(CommonProgress)
    view.txt_cup_lv.text = level ? `${cups}/${needed}` : '0/0'
    view.txt_lv.text = level ?? 1
    // 30 cups of 120 fill a quarter. If nothing is needed the bar stays empty, which avoids
    // dividing by zero.
    if (level) bar?.setProgress(needed ? cups / needed : 0, animated, refill)
    else bar?.setProgress(1)

    // The check for undefined matters with an empty list of rewards: both sides would then be
    // undefined and pass for the peak.
    const atPeak = level !== undefined && level === gloryRoad.gloryRoadRewardList.at(-1)?.id
    view.txt_road_title.text = atPeak ? Words.TIPUTILS_TEXT_DFBX : Words.TIPUTILS_TEXT_RYZL
    view.maxBox.visible = atPeak
    view.box_lv.visible = !atPeak
    const claimable = gloryRoad.getRankOrigin() !== null
    lightUp(view.boxAni, claimable)
    beckon(view.btn_box, view.boxReadyAni, claimable)
  }

  /** Shows cups that were won, and counts them when they have landed. */
  gain(cups: number) {
    // Zero or negative amounts never enter the queue. The check whether the cups are still owed is
    // obtained now, not at the landing, so it spans the whole wait.
    if (cups > 0) this.#gains.add(cups, Data.delayUtils.owed('CUP'))
  }

  #show(cups: number, landed: () => void) {
    // Off the display there is no flight, but `landed` must still be called: it credits the cups
    // and starts the next gain, and without it the queue would stand still.
    if (!this.#view.btn_box.onDisplay) return landed()
    this.#light.play(landed, cups, sceneLayer.layerOf('transparent').c, this.#view.box_cup, this.#view.shadow)
  }
}
