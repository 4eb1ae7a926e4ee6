/*
 * Defines the operations that open and close the panels of an adventure run. They end up on
 * Control through the popups group, which is how they call each other. Nearly all are made by the
 * helpers of `opening`, and the choice of helper decides what happens when the player moves on
 * during loading: with `waits` the view is dropped once he has left the scene, with `finds` it
 * still opens unless he has signed out. The arguments of a call reach the view unchanged and in
 * order. Only the hero panel has logic of its own, a detour through the equipment explanation.
 */
import { Data } from '../../data/Data'
import { valuesOf } from '../../data/keyed'
import { isFirstTime } from '../../data/records/EquipGuideExplainOpenNumber'
import type { Cell } from '../../data/rows'
import { sceneLayer } from '../../framework/sceneLayer'
import { Control } from '../Control'
import { type Callback, closes, finds, loadHere, shows, waits } from '../opening'

/** An event of the run, as the server described it. */
type EventInfo = unknown

/** The adventure's map, its events and merchants, and the run's own panels. */
export const adventure = {
  // Map

  showAdventureMapPointInfo: shows('AdventureMapPointInfo'),
  removeAdventureMapPointInfo: closes('AdventureMapPointInfo'),
  showAdventureMapCrossBoxRewardPanel: shows<[isOwed: () => boolean]>('AdventureMapCrossBoxRewardPanel'),
  showAdventureSelectHeroPanel: shows<[chosen: Callback]>('AdventureSelectHeroPanel'),
  showAdventureHotLineup: waits('AdventureHotLineup', 'adventureCrossRecordRes'),
  showAdventureCrossRecord: waits('AdventureCrossRecordPanel', 'adventureCrossRecordRes'),
  showAdventureCrossRecordInfo: waits<[entry: unknown]>('AdventureCrossRecordInfoPanel', 'adventureCrossRecordInfoRes'),
  showAdventureRookiePanel: waits('AdventureRookiePanel', 'adventureRookieRes'),
  showOpenAni: finds<[box: { openSkin: string; closeSkin: string }, opened?: Callback]>(
    'OpenAni',
    'openBoxRes',
    'winBoxRes',
  ),

  // Events

  showAdventureChoiceBless: waits<[info: EventInfo]>(
    'AdventureChoiceBlessPanel',
    'adventureBlessOrDemonPanelRes',
    'adventureChoiceRes',
  ),
  closeAdventureChoiceBless: closes('AdventureChoiceBlessPanel'),
  showAdventureChoiceDemonBless: waits<[info: EventInfo]>(
    'AdventureChoiceDemonBlessPanel',
    'adventureBlessOrDemonPanelRes',
    'adventureChoiceRes',
  ),
  closeAdventureChoiceDemonBless: closes('AdventureChoiceDemonBlessPanel'),
  showAdventureEventBox: waits<[info: EventInfo, done?: Callback]>('AdventureEventBoxPanel', 'adventureCardRes'),
  closeAdventureEventBox: closes('AdventureEventBoxPanel'),
  showAdventureEventLuckBox: waits<[info: EventInfo, done?: Callback]>(
    'AdventureEventLuckBoxPanel',
    'adventureCardRes',
  ),
  closeAdventureEventLuckBox: closes('AdventureEventLuckBoxPanel'),
  showAdventureWiseMall: waits<[info: EventInfo, done?: Callback]>(
    'AdventureWiseMallPanel',
    'adventureCardRes',
    'adventureStallRes',
  ),
  closeAdventureWiseMall: closes('AdventureWiseMallPanel'),
  showAdventureWarriorMall: waits<[info: EventInfo, done?: Callback]>(
    'AdventureWarriorMallPanel',
    'adventureCardRes',
    'adventureStallRes',
  ),
  showAdventureEquipMall: waits<[info: EventInfo]>('AdventureEquipMall', 'adventureEquipRes', 'adventureStallRes'),
  showAdventureExchange: waits<[info: EventInfo]>(
    'AdventureExchangePanel',
    'adventureExchangeRes',
    'adventureStallRes',
  ),
  showAdventureDiscardPanel: waits<[info: EventInfo, done?: Callback]>(
    'AdventureDiscardPanel',
    'adventureCardRes',
    'adventureStallRes',
  ),
  closeAdventureDiscardPanel: closes('AdventureDiscardPanel'),
  showAdventureTrain: waits<[info: EventInfo]>('AdventureTrainPanel', 'adventureTrainRes', 'adventureStallRes'),
  showTrainRecordPanel: waits('AdventureTrainRecordPanel', 'adventureTrainRes'),

  // The run: blessings, cards, runes, heroes

  showAdventureBlessPanel: waits('AdventureBlessPanel', 'adventureBlessOrDemonPanelRes', 'adventureChoiceRes'),
  showAdventureCardPanel: waits<[select?: Callback, title?: string]>('AdventureCardPanel', 'adventureCardRes'),
  removeAdventureCardPanel: closes('AdventureCardPanel'),
  showCardOperationPanel: shows<[cardId: Cell, operation: Cell, select: Callback]>('CardOperationPanel'),
  removeCardOperationPanel: closes('CardOperationPanel'),
  showAdventureRunePanel: waits('AdventureRunePanel', 'runeRes'),
  removeAdventureRunePanel: closes('AdventureRunePanel'),
  showAdventureSelectRunePanel: shows('AdventureSelectRunePanel'),
  removeAdventureSelectRunePanel: closes('AdventureSelectRunePanel'),
  showAdventureRevive: waits('AdventureRevive', 'adventureReviveRes'),
  showAdventureResult: finds<[result: unknown]>('AdventureResult', 'adventrueResultRes'),

  /** The first time that there is equipment in the bag, its explanation comes before the heroes. */
  showAdventureHeroPanel() {
    // The bag is looked at only after loading, so the decision rests on its contents at that time.
    // The wait mark is already gone by then, and the explanation can start a wait of its own.
    loadHere(['adventureHeroRes'], () => {
      // Entries count by their numeric value: 10001 or '10001' is equipment, while 0, '' and
      // undefined, which becomes NaN, are not.
      const hasEquipment = valuesOf(Data.adventureUtils.equipArr).some(id => Number(id) > 0)
      // With no equipment `isFirstTime` isn't even asked, and the heroes open directly.
      if (hasEquipment && isFirstTime('PVE')) {
        // Closing the explanation runs the whole operation again, with loading and both checks.
        // The heroes therefore appear only once `isFirstTime('PVE')` has turned false; as long as
        // it stays true, the explanation would come back. Note the spelling: the panel takes
        // 'pve', the check 'PVE'.
        Control.showEquipExplainPanel('pve', () => Control.showAdventureHeroPanel())
      } else sceneLayer.add('AdventureHeroPanel')
    })
  },
  removeAdventureHeroPanel: closes('AdventureHeroPanel'),
}
