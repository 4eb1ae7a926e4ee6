/*
 * Keeps the player's choice in `Data.horn.localSet`: restored from local storage on awake, then
 * flipped, saved and drawn again on a click.
 */
import { Data } from '../../data/Data'
import { Component, type Picture } from '../../engine'
import { coreUtils } from '../../framework/coreUtils'

const KEY = 'vesk_rider_horn_setting'

/** Switches the bar of notices on and off. */
export class HornSettingScript extends Component {
  declare owner: Picture

  override onAwake() {
    Data.horn.localSet = Number(coreUtils.getLocal(KEY)) || 0
  }

  override onEnable() {
    this.draw()
  }

  override onClick() {
    const { horn } = Data
    horn.localSet = 1 - horn.localSet
    if (horn.localSet) horn.list = []
    coreUtils.saveLocal(KEY, horn.localSet)
    this.draw()
  }

  private draw() {
    // The pictures count from 1, so 0 draws bt_gb1.png and 1 draws bt_gb2.png.
    coreUtils.setRes(this.owner, `main_scene/bt_gb${Data.horn.localSet + 1}.png`)
  }
}
