/*
 * Holds the choice in `Data.horn.localSet`, which a click flips, saves and draws again.
 */
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { Component, type Picture } from '../../engine'
import { getLocal, saveLocal } from '../../framework/utils/storage'

const KEY = 'vesk_rider_horn_setting'

/** Switches the bar of notices on and off. */
export class HornSettingScript extends Component {
  declare owner: Picture

  override onAwake() {
    // Just a stored '1' gives 1; a missing or odd value gives 0, so `1 - localSet` stays within 0
    // and 1.
    Data.horn.localSet = Number(getLocal(KEY) === '1')
  }

  override onEnable() {
    this.#draw()
  }

  override onClick() {
    const { horn } = Data
    horn.localSet = 1 - horn.localSet
    if (horn.localSet) horn.list = []
    saveLocal(KEY, horn.localSet)
    this.#draw()
  }

  #draw() {
    setRes(this.owner, `main_scene/bt_gb${Data.horn.localSet + 1}.png`)
  }
}
