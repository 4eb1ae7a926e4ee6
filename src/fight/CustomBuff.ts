import { Words } from '../data/LanguageUtils'

/** The badge among the buffs that counts the cards drawn in this round against their limit. */
export interface DrawBadge {
  bg: string
  icon: string
  pre: string
  pre_value: number // cards drawn
  tail: string
  tail_value: number // their limit
}

export class CustomBuff {
  /** Absent before the first match. */
  first?: DrawBadge

  get list() {
    return [this.first]
  }

  /** A badge that counts from 0, in the language in use. */
  get data(): DrawBadge {
    return {
      bg: 'fight_card/img_bottom_4.png',
      icon: 'fight_card/img_bk_bj.png',
      pre: Words.TIPUTILS_FIGHT_ROUND_ALREADY,
      pre_value: 0,
      tail: Words.TIPUTILS_FIGHT_ROUND_MAX,
      tail_value: 0,
    }
  }

  reset() {
    this.first = this.data
  }
}
