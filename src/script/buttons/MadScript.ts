import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Component } from '../../engine'
import { AppConfig } from '../../framework/config'

/** Offers to play without advertisements, or tells for how long the player still does. */
export class MadScript extends Component {
  override onClick() {
    if (!AppConfig.madAbility) Control.showGloryRoadVipExplain()
    else if (Data.user.isVideoVip()) Control.showMadVipPrompt()
    else Control.showMadPrompt()
  }
}
