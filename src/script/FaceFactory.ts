import { resManager } from '../control/resManager'
import { Data } from '../data/Data'
import { pool, timers } from '../engine'
import { DragonBase } from '../framework/DragonBase'

const RETRY_MS = 100
/** Radius of the area that can be tapped, before scaling. */
const RADIUS = 230

const signOf = (icon: string) => `face_dragon_${icon}`

/** An emote. It stands on its first frame until it is played. */
export class FaceDragon extends DragonBase {
  /** Name of its picture. */
  icon = ''
  #finished?: () => void

  override resComplete() {
    super.resComplete()
    this.skeleton?.pause()
    this.skeleton?.on('stopped', () => this.#finished?.())
  }

  /** An emote that is still being loaded begins as soon as it can. */
  override play(animation = 0, loop = false, finished?: () => void) {
    this.#finished = finished
    if (this.skeleton) this.skeleton.play(animation, loop)
    else if (!this.isMissing) timers.once(RETRY_MS, this, this.play, { args: [animation, loop, finished] })
  }

  stop() {
    this.skeleton?.stop()
  }

  /** Lets each tap play the emote once, as long as it is on display. */
  ue() {
    this.hitArea = [{ x: 0, y: 0, radius: RADIUS * this.sca }]
    this.on('click', this.#replay, this)
  }

  override onDisable() {
    this.#finished = undefined
    this.off('click', this.#replay, this)
  }

  #replay() {
    this.play()
  }
}

/** Hands out emotes. */
export const FaceFactory = {
  /** The emote with this item id; null if there is none. */
  getDragon(id: number | string, scale = 1): FaceDragon | null {
    const row = Data.fcdUtils.faceList.find(face => face.id === Number(id))
    if (!row) return null
    const face = pool.take(signOf(row.icon), () => new FaceDragon())
    face.icon = row.icon
    face.init(`face/${row.icon}.sk`, 0, scale)
    // its last user may have moved it
    face.x = face.y = 0
    return face
  },

  recover(face?: FaceDragon | null) {
    if (!face) return
    face.detach()
    timers.clearAll(face)
    pool.give(signOf(face.icon), face)
  },

  /** Frees the files of all emotes and destroys those in the pool. No emote may be on display. */
  release() {
    for (const { icon } of Data.fcdUtils.faceList) {
      for (const face of pool.drain<FaceDragon>(signOf(icon))) face.destroy()
    }
    resManager.trashFaceRes()
  },
}
