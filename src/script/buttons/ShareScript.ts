import { Control } from '../../control/Control'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { ShowTimeUtils } from '../../data/records/ShowTimeUtils'
import { Component } from '../../engine'
import { config, ReleasePlatform } from '../../framework/config'
import { MiniInterface, umaSendEvent } from '../../platform/MiniInterface'

/** What is shared. The first four fields come from the screen, the others follow from them. */
export interface ShareInfo {
  title?: string
  /** Template of the picture. */
  shareNumber?: string
  /** Where in the game the share is made. */
  location?: string
  /** Event that is reported afterwards. */
  eventID?: string
  imageUrl?: string
  imageId?: string
}

/** Shares the game with a tap on its owner. */
export class ShareScript extends Component {
  #info: ShareInfo = {}

  share(info: ShareInfo) {
    const imageId = info.shareNumber ?? ShowTimeUtils.defaultShareNumber
    const { local, wx } = ShowTimeUtils.shareObject[imageId]
    const title = LanguageUtils.fylabels(info.title || Words.TIPUTILS_DEFAULT_SHARE)
    this.#info = Object.assign(info, { title, imageId, imageUrl: isApp() ? local : wx })
  }

  override onClick() {
    const info = this.#info
    if (isApp()) Control.showAppShare(info)
    else MiniInterface.share(() => info.eventID && umaSendEvent(info.eventID), info)
  }
}

const isApp = () => config.platform === ReleasePlatform.APP
