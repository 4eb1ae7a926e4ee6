import type { EventName } from '../../framework/EventName'
import { Data } from '../Data'
import { gainCurrency, isCounted } from '../gains'
import { ints } from '../ids'

/** A headline. */
export interface NewsEntry {
  /** The player whose deed it reports. */
  uid: number
  /** Id of the notice text, and id of the headline itself, which likes refer to. */
  ebId: number
  eId: number
  /** 1 headline, 2 news, 3 mail, 4 system notice. */
  eType: number
  /** Date and time, as the server writes them. */
  time: string
  /** 1 while the headline is current. */
  ing: number
  title: string
  /** Number of likes, and whether the player gave one; only for own headlines. */
  laudTime?: number
  lauded?: number
}

/** Headlines, and the challenge of a headline: the more players like it, the more its challenger wins. */
export class News$1 {
  /** Headlines of the world and of the player, all pages received so far. */
  list: NewsEntry[] = []
  ownlist: NewsEntry[] = []
  newWorldNews = false
  newOwnNews = false

  /** What a liker wins, and what the challenger wins for each liker: currencies and amounts, in parallel. */
  helper_rt = [1, 2, 3]
  helper_rn = [100, 200, 300]
  changer_rt = [1, 2, 3]
  changer_rn = [10, 20, 30]
  /** Likers of the challenged headline. */
  helperNumber = 0

  /** Notice text of the headline being challenged. */
  playeId = 0
  /** Headline of the challenge that was won or lost, and whether a video allows another try. */
  playSuccessEId = 0
  playFailEId = 0
  videoAgain = 0

  /** All headlines, or only those about the player together with general news. */
  getList(isOwn: boolean, list = this.list): NewsEntry[] {
    return isOwn ? list.filter(entry => entry.uid === Data.user.uid || entry.eType === 2) : list
  }

  /** Takes the rewards from two texts of a currency id and an amount joined by "|". */
  setReward(changer: string, helper: string) {
    const [changerType, changerNumber] = ints(changer)
    const [helperType, helperNumber] = ints(helper)
    this.changer_rt = [changerType]
    this.changer_rn = [changerNumber]
    this.helper_rt = [helperType]
    this.helper_rn = [helperNumber]
  }

  /** Credits the challenger's reward. */
  getReward() {
    this.changer_rt.forEach((currency, i) => {
      const amount = this.changer_rn[i] * this.helperNumber
      if (isCounted(currency) && amount > 0) gainCurrency(currency, amount)
    })
  }
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    /** The entries of the page that has come. */
    [EventName.UPDATE_NEWS_LIST]: [page: NewsEntry[]]
  }
}
