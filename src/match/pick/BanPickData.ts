import { Data } from '../../data/Data'
import { type Id, int, sameId } from '../../data/ids'
import { JsonUtils } from '../../data/JsonUtils'
import { LanguageUtils } from '../../data/LanguageUtils'
import { startTime } from '../../engine'
import type { EventName } from '../../framework/EventName'
import { getLocal, saveLocal } from '../../framework/utils/storage'
import { secondsUntil } from '../../framework/utils/times'

/** A lineup that the server suggests for the hero pick. */
export interface SuggestedLineup {
  name: string // in simplified Chinese
  name2: string // in traditional Chinese
  time: number
  originlist: number[] // heroes
  index: number // place in the list as received, from 1
}

const tabKey = () => `banpick_tab_selectedIndex${Data.user.uid}`
const suggestionKey = () => `${Data.user.uid}bp_suggest_lineup_index`

/** Reads a time among the server's constants, in whole seconds. */
const secondsOf = (constant: string) => Math.trunc(int(JsonUtils.getValue(constant) ?? 0) / 1000)

/** When the time of the turn is over, on the program's clock: it goes by whatever the client is doing. */
let end = 0

/** Before a ranked match both players pick their heroes in turns from one pool. */
export const BanPickData = {
  /** Whose turn it is, and how many heroes are to be picked in it. */
  operationPlayer: 0,
  choiceNumber: 0,
  /** Heroes that each side has picked for good. */
  selfLineup: [] as number[],
  enemyLineup: [] as number[],
  /** Heroes chosen in this turn: by this player, and, as the server echoes it, by the player whose turn it is. */
  choiceList: [] as number[],
  tempChoiceList: [] as number[],
  /** Suggested lineups, those in use, and the heroes that the player fields often. */
  suggestList: [] as SuggestedLineup[],
  suggestUsedList: [] as SuggestedLineup[],
  commonList: [] as { id: number }[],

  /** The whole seconds left. */
  get operationTime(): number {
    return Math.max(0, Math.ceil(Math.round(end - startTime()) / 1000))
  },
  set operationTime(seconds: number) {
    end = startTime() + seconds * 1000
  },

  /** The tab of the pool that was chosen last. */
  get selectedIndex(): string | null {
    return getLocal(tabKey())
  },
  set selectedIndex(index: Id | null) {
    saveLocal(tabKey(), index ?? '0')
  },

  /** The suggested lineup in use; -1 for none. */
  get suggestUseIndex(): string {
    return getLocal(suggestionKey()) ?? '1'
  },

  /** The suggested lineup at a place; one without heroes if there is none. */
  getSuggestListByIndex(index: Id): Pick<SuggestedLineup, 'originlist'> & Partial<SuggestedLineup> {
    return this.suggestList.find(lineup => sameId(lineup.index, index)) ?? { originlist: [] }
  },

  /** Called when a hero pick begins. */
  reset() {
    this.selectedIndex = this.selectedIndex ?? '0'
    this.operationTime = 0
    this.operationPlayer = 0
    this.choiceNumber = 0
    this.selfLineup = []
    this.enemyLineup = []
    this.choiceList = []
    this.tempChoiceList = []
  },

  /** Begins a player's turn, or resumes one that began at this time of the server, in ms since 1970. */
  startTurn(player: number, choiceNumber: number, start?: number) {
    const seconds = secondsOf('match_selectModel_selectTime')
    this.operationPlayer = player
    this.choiceNumber = choiceNumber
    // by a wrong clock more than a whole turn might be left
    this.operationTime = start ? Math.min(seconds, secondsUntil(start + seconds * 1000)) : seconds
  },

  /** Starts the last countdown, in which both lineups are shown before the match loads. */
  startFinalWait() {
    this.operationTime = secondsOf('match_selectModel_selectEndAwaitTime')
  },

  selectName({ name, name2 }: Pick<SuggestedLineup, 'name' | 'name2'>): string {
    const names = { [LanguageUtils.CHINESE]: name, [LanguageUtils.TRADITIONALCHINESE]: name2 }
    return names[LanguageUtils.language] ?? ''
  },
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.BP_SUGGEST_LINEUP_SEARCH_RESULT]: [lineups: SuggestedLineup[]]
  }
}
