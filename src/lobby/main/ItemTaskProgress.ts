/*
 * Turns the difference between the progress last shown and the new one into an animation. Without
 * a difference the bar takes its width at once; otherwise a light flies first, and its landing
 * starts the growth, whose end starts the flash.
 */
import { tweens } from '../../engine'
import { row } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { FlyLight } from '../../script/gains/FlyLight'

interface Progress {
  task_progress: number
  task_max: number
}

const GROW_MS = 100
const FLASH_MS = 200

/** The progress bar of a challenge. New progress flies in, then the bar grows and flashes. */
export class ItemTaskProgress extends row('main/ItemTaskProgress') {
  #shown?: Progress
  readonly #fill = { x: 0, y: 0, width: 0, height: this.com.height }
  readonly #flight = this.attach(FlyLight)

  override set dataSource(task: Progress | undefined) {
    if (!task) return
    const { task_progress, task_max } = task
    // The first task counts as no gain, so the bar simply appears. Later, going from 2 to 5 gives
    // 3.
    const gained = this.#shown ? task_progress - this.#shown.task_progress : 0
    const width = (task_progress / task_max) * this.com.width
    const keep = () => {
      // The numbers are copied instead of keeping the task itself, so a gain is still noticed when
      // the same object comes back with changed values.
      this.#shown = { task_progress, task_max }
    }
    this.com.clip = this.#fill
    if (!gained) {
      keep()
      this.#fill.width = width
      return
    }
    const land = () => {
      keep()
      tweens.to(this.#fill, { width }, GROW_MS, { done: () => this.#flash() })
    }
    // Progress that has fallen, say by 2, also takes this path and flies as 1.
    this.#flight.play(land, Math.max(gained, 1), sceneLayer.layerOf('transparent').c, this)
  }

  #flash() {
    const { light } = this
    tweens.to(light, { alpha: 1 }, FLASH_MS, { done: () => tweens.to(light, { alpha: 0 }, FLASH_MS) })
  }
}
