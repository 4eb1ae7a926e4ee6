import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import type { Picture } from '../../engine'
import { sound } from '../../framework/sound'
import { BtnScript } from './BtnScript'

type Kind = 'music' | 'sound'

const volumeOf = (kind: Kind) => (kind === 'music' ? 'musicVolume' : 'soundVolume')

/** Makes its owner the switch of the music or of the sound effects. */
export class SoundSwitch extends BtnScript {
  declare owner: Picture
  #kind: Kind = 'sound'
  #shown?: (isOn: boolean) => void

  /** `shown` is called at every change, and whenever the switch comes on display. */
  of(kind: Kind, shown?: (isOn: boolean) => void) {
    this.#kind = kind
    this.#shown = shown
    this.do(() => this.#flip())
    // the switch may be on display already
    this.#draw()
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    const isOn = sound[volumeOf(this.#kind)] === 1
    // the pictures are named after what a press does
    setRes(this.owner, isOn ? 'user_panel/bt_bgmoff.png' : 'user_panel/bt_bgmon.png')
    this.#shown?.(isOn)
  }

  #flip() {
    const volume = volumeOf(this.#kind)
    sound[volume] = 1 - sound[volume]
    this.#draw()
    if (this.#kind === 'sound') sound.saveSound()
    else {
      sound.play(Data.temporary.scene === 'fight' ? 'fight' : 'main')
      sound.saveMusic()
    }
  }
}
