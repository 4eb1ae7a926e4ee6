import { Data } from '../../data/Data'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { Control } from '../Control'
import { type Callback, closes, shows, waits } from '../opening'

/** The part of the stage that an overlay leaves open: one rectangle or several. */
type Cutout = unknown

type GuideArguments = [cutout?: Cutout, done?: Callback, repeat?: string, tipsImage?: string, repeatTipsImage?: string]
type HintArguments = [step: number, cutout?: Cutout, done?: Callback, repeat?: string, tipsImage?: string]

/** The tutorial's overlays and what explains the game. */
export const guide = {
  /** Shows the overlay of the current step anew, if the step has a text. */
  showGuidePanel(...args: GuideArguments) {
    eventUtils.event('clear_guide_card_mask')
    Control.hideGuidePanel()
    if (Data.guide.data?.content) sceneLayer.add('GuidePanel', args)
  },
  hideGuidePanel() {
    Control.removeFingerPanel()
    sceneLayer.remove('GuidePanel')
  },
  showCommonGuidePanel(...args: HintArguments) {
    Control.hideCommonGuidePanel()
    if (Data.guide.getDataByStep(args[0])) sceneLayer.add('CommonGuidePanel', args)
  },
  hideCommonGuidePanel: closes('CommonGuidePanel'),

  showGameGuideClassify: waits('GameGuideClassify', 'guidePanelRes', 'ruleBookRes'),
  showGameGuidePanel: waits<[title: string]>('GameGuidePanel', 'guidePanelRes', 'ruleBookRes'),
  showModelExplainPanel: waits<[mode: unknown]>('ModelExplainPanel', 'modelExplainRes'),
  showEquipExplainPanel: waits<[kind: 'pve' | 'Pvp', closed?: Callback]>('EquipExplainPanel', 'modelExplainRes'),
  showPropExplain: shows<[items: unknown[]]>('PropExplain'),
}
