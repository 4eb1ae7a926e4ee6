import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Component } from '../../engine'
import { AppConfig } from '../../framework/config'

/** The way to playing without ads, or what is left of it. */
export class MadScript extends Component {
  override onClick() {
    if (!AppConfig.madAbility) Control.showGloryRoadVipExplain()
    else if (Data.user.isVideoVip()) Control.showMadVipPrompt()
    else Control.showMadPrompt()
  }
}
