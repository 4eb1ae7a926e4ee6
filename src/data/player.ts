import type { EventName } from '../framework/EventName'
/** Records that replies and screens share about what a player owns and fields. */

/** One of a hero's six card places. */
export interface CardSlot {
  /** 0 to 5. */
  position: number
  /** A locked slot takes no card. */
  lock: boolean
  /** Card id; 0 when empty. */
  id: number
}

/** A hero who stands in a fight, in the lineup of a deck or in that of an adventure. */
export interface FieldedHero {
  /** Id of the hero's level 1. */
  id: number
  /** Place on the board, 1 to 5. */
  position: number
  /** Runes carried, and those in effect in the current room, each turned into the id of its level. */
  runeArr?: string[]
  usedRuneArr?: string[]
  /** Equipment worn in the fight. */
  equipArr?: number[]
}

/** A hero in a deck. */
export interface LineupHero extends FieldedHero {
  /** Skin in use; "0" or none is the default. */
  skinIndex?: string
  talentArr?: CardSlot[]
}

/** A hero in the lineup of an adventure, with the ids of the cards that he has gathered there. */
export interface RunHero extends FieldedHero {
  talentArr?: number[]
}

/** A numbered lineup of the player; without a name until it was given one. */
export type Deck = LineupHero[] & { groupName?: string }

export interface BagEntry {
  id: number
  num: number
}

/** What lay in a box: an item, a card or a hero, and what it was turned into if the player has it already. */
export interface DrawnThing extends BagEntry {
  /** A currency, and how much of it; 0 for something new. */
  c_id?: number
  c_num?: number
  /** The player has taken it; before that it is only shown. */
  isTaken?: boolean
}

/** The skins that the player has for a hero. */
export interface OwnedSkins {
  id: number
  skinIndex: string
  openSkinArr: string[]
}

/** The skin that a hero wears in one deck. */
export interface DeckSkin {
  group: number
  skinIndex: string
}

/** A place on a board of the best players. */
export interface BoardEntry {
  rank: number
  uid: number
  number: number
}

/** A day of the seven-day login reward. */
export interface DayLoginData {
  /** Reward id, sent back to claim it. */
  rid: number
  /** Item or currency id. */
  gid: number
  number: number
  /** 0 not claimable, 1 claimable, 2 claimed. */
  state: number
}

declare module '../framework/EventArgs' {
  interface EventArgs {
    [EventName.UPDATE_TALENT_USED]: [cards?: CardSlot[], heroId?: number]
  }
}
