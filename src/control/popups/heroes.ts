import { Data } from '../../data/Data'
import { getNewHero, setNewHero } from '../../data/proxy/marks'
import type { Cell } from '../../data/rows'
import { sceneLayer } from '../../framework/sceneLayer'
import { Control } from '../Control'
import { ifStillThere } from '../display'
import { type Callback, closes, finds, loadHere, loadWaiting, showAnew, shows, waits, whileWaiting } from '../opening'
import { resManager } from '../resManager'
import type { HeroRequest } from '../resources/heroes'

type HeroInfo = [hero: HeroRequest, level?: Cell, hideTurns?: boolean, mode?: Cell, button?: number]

/** Arguments for the hero panel when everything has loaded; a later request replaces them. */
let heroInfo: HeroInfo

/** New heroes whose greeting waits until they are loaded and the one before has ended. */
let ungreeted: number[] = []
const newHeroes = finds<[heroIds: Cell[], owned: number[]]>('NewHerosPanel', 'heroPainted')

/** Heroes with their skins, cards and runes; lineups; the bag. */
export const heroes = {
  showHeroInfoPanel(...info: HeroInfo) {
    heroInfo = info
    loadHere(['heroGroupRes', 'heroStageRes'], Control.checkSkinComplete)
  },
  /** Loads the hero's skeletons, then opens the panel afresh. */
  checkSkinComplete() {
    whileWaiting(
      loaded => resManager.loadHero([heroInfo[0]], loaded),
      ifStillThere(() => showAnew('HeroInfoPanel', heroInfo)),
    )
  },
  removeHeroInfoPanel: closes('HeroInfoPanel'),
  showHeroRaceDutyExplainPanel: shows<[bond: Cell, count?: number]>('FettersPanel'),
  showBuffPanel: shows<[bond: Cell]>('FettersPanel'),

  // Lineups

  showHeroGroup: waits<[lineup: unknown]>('QueryHeroGroupPanel', 'heroGroupRes'),
  removeHeroGroup: closes('QueryHeroGroupPanel'),
  showHeroGroupSuggestPanel: waits('HeroGroupSuggestPanel', 'heroGroupRes'),
  showSetHeroGroupNamePanel: waits('SetHeroGroupNamePanel', 'heroGroupRes'),
  removeSetHeroGroupNamePanel: closes('SetHeroGroupNamePanel'),
  showAddHeroGroupPanel: waits('AddHeroGroupPanel', 'heroGroupRes'),
  removeAddHeroGroupPanel: closes('AddHeroGroupPanel'),
  showBanPickSuggestLineup: waits<[replaced?: string, row?: number]>('BanPickSuggestLineup', 'adventureMainRes'),
  removeBanPickSuggestLineup: closes('BanPickSuggestLineup'),

  // New heroes and skins

  showBuyHeroPanel: waits<[heroId: Cell]>('BuyHeroPanel', 'heroPainted', 'heroStageRes'),
  removeBuyHeroPanel: closes('BuyHeroPanel'),
  showUnlockHeroSkinPanel: shows<[skin: unknown]>('UnlockHeroSkinPanel'),
  removeUnlockHeroSkinPanel: closes('UnlockHeroSkinPanel'),
  showUnlockHeroSkinTipsPanel: finds<[heroId: Cell, skin: Cell]>(
    'UnlockHeroSkinTipsPanel',
    'heroPainted',
    'boxNightRes',
  ),
  /** Greets a new hero. Several new heroes are greeted one after the other. */
  showNewHeroPanel(heroId: number) {
    setNewHero(heroId)
    ungreeted.push(heroId)
    loadWaiting(['heroPainted', 'boxNightRes'], Data.login.whileHere(Control.greetNextHero))
  },
  /** Greets the next new hero, unless another one is being greeted. */
  greetNextHero() {
    // those of another account are not new any more
    ungreeted = ungreeted.filter(id => getNewHero(id))
    if (ungreeted.length && !Control.sceneIsShow('NewHeroPanel')) sceneLayer.add('NewHeroPanel', [ungreeted.shift()])
  },
  /** Tells the panel which of the heroes the player had already. */
  showNewHerosPanel(heroIds: number[]) {
    const owned = heroIds.map(id => {
      const had = Data.heroUtils.heroAll[id]?.have
      setNewHero(id)
      return had ? 1 : 0
    })
    newHeroes(heroIds, owned)
  },

  // Cards and runes

  showTalentInfoPanel: waits<[card: unknown, offerMaking?: boolean, liveNumbers?: boolean]>(
    'LookTalentCardPanel',
    'fightRes',
  ),
  removeTalentInfoPanel: closes('LookTalentCardPanel'),
  showTalentMakeDecomPanel: shows<[mode: Cell, card: unknown, done?: Callback]>('TalentMakeDecomPanel'),
  removeTalentMakeDecomPanel: closes('TalentMakeDecomPanel'),
  showRuneInfo: waits<[runeId: Cell, offerMaking?: boolean, describe?: string]>('RuneInfoPanel', 'runeRes'),
  removeRuneInfo: closes('RuneInfoPanel'),
  showNewRunePanel: finds<[runeId: Cell]>('NewRunePanel', 'runeRes'),

  // Bag

  showBagUse: shows<[entry: unknown]>('BagUsePanel'),
  showBagSell: shows<[entry: unknown]>('BagSellPanel'),
}
