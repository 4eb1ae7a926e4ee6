import type { Adventure } from '../adventure/state'
import type { Amount } from '../amounts'
import type { Replies } from '../messages'

/** A hero's place in a deck. */
export interface DeckHero {
  heroId: number
  /** 1 to 5. */
  position: number
}

export interface Deck {
  /** Empty while the player has not named it. */
  name: string
  heroes: DeckHero[]
  /** Six card slots of each hero whose cards were changed in this deck; 0 for an empty slot. */
  cards: Map<number, number[]>
  /** Runes of the heroes who carry another than their first one. */
  runes: Map<number, string>
  shared: boolean
}

export interface Mail {
  id: string
  title: string
  text: string
  attachments: Amount[]
  sentAt: number
  read: boolean
  claimed: boolean
}

/** A bounty run: heroes and cards are chosen from offers, then the lineup fights until the third defeat. */
export interface BountyRun {
  /** In the order of their places, each with his cards in the order in which they were chosen. */
  heroes: { id: number; cards: number[] }[]
  heroOffer: number[]
  cardOffer: { hero: number; cards: number[] }
  wins: number
  losses: number
  /** Number of videos left; each takes back a defeat. */
  videos: number
  givenUp: boolean
}

export interface Task {
  id: number
  progress: number
  claimed: boolean
  /** Whether this task came in exchange for another, which is possible once a day. */
  replaced: boolean
}

/** 1 victory, 2 consolation, 3 adventure, 4 crazy ranked. */
export type WinBoxType = 1 | 2 | 3 | 4

export interface WinBox {
  type: WinBoxType
  /** 0 to 3. */
  position: number
  /** Milliseconds since 1970. */
  unlockedAt: number
}

/** Stars by mode, and matches won. */
export interface Scores {
  ranked: number
  crazy: number
  adventure: number
  wins: number
}

/** Everything the server knows about a player. */
export interface Account {
  uid: number
  openId: string
  /** How the player signed in last: 1 WeChat, 2 phone, 3 visitor, 4 TapTap, 5 Apple, 6 Facebook, 7 QQ, 8 Google. */
  platform: number
  nickName: string
  nameChanges: number
  /** A hero id, 0 for the default head, or an address. */
  head: string
  sex: number
  /** 0 while unknown. */
  age: number
  createdAt: number
  /** Whether the player has asked for the account's deletion. */
  deleting: boolean
  inviter: number
  /** Whether texts are sent in traditional characters. */
  traditional: boolean

  /** Tutorial step; 999 when it is over. */
  step: number
  equipStep: number
  /** How often each explanation was opened: supplies, bag, hero pick, match, adventure. */
  explained: number[]

  /** Amounts by currency id. */
  wallet: Map<number, number>
  /** Counts by item id. */
  bag: Map<number, number>
  bagSlots: number

  /** Highest level reached in fights, by hero. */
  heroes: Map<number, number>
  cards: Set<number>
  runes: Set<string>
  /** Skins beside the default one, by hero. */
  skins: Map<number, Set<string>>
  wornSkins: Map<number, string>
  decks: Deck[]
  /** Counted from 1. */
  activeDeck: number
  boughtDecks: number
  /** Help bought for the next match, and how often each kind was used. */
  deckProps: Set<number>
  deckPropUses: number[]

  /** 0 is the default frame, tower or an empty slot. */
  frame: number
  frames: Set<number>
  tower: number
  towers: Set<number>
  emoteBar: number[]
  emotes: Set<number>
  /** Players whose emotes are not shown. */
  blocked: Set<number>

  /** The bounty run, once it has begun. */
  bounty?: BountyRun
  scores: Scores
  winStreak: number
  fights: number
  /** Wins in ranked matches with hero pick. */
  pickWins: number
  /** Results of the seasons that the player has played. */
  seasons: Replies[2345]['seasons']

  /** Names of the suggested lineups that the hero pick shows. */
  suggestedLineups: string[]

  /** Highest difficulty cleared in the adventure: 0 none, 1 easy, 2 hard. */
  adventureDifficulty: number
  /** Map, run and clears. */
  adventure: Adventure
  /** How often each help for a stage was used. */
  stagePropUses: number[]
  templeLevels: number

  /** Cups of the season, which open the steps of the glory road. */
  cups: number
  /** How often the plain reward and the privilege reward of each step of the glory road were claimed. */
  gloryClaims: Map<number, number>
  privilegeClaims: Map<number, number>
  privilege: boolean
  /** Whether rewarded videos are skipped until the season's end, or for ever. */
  adFree: { season: boolean; forever: boolean }

  mails: Mail[]
  tasks: Task[]
  winBoxes: WinBox[]
  boxVideos: number
  /** Days of the login reward that were claimed; one more can be claimed each day. */
  loginDays: number
  loginDayOpen: boolean
  /** The gift of the first days: videos watched for it, days claimed, and whether one was claimed today. */
  gift: { videos: number; claimed: number[]; today: boolean }
  giftPacks: Set<number>
  invited: { uid: number; head: string }[]
  inviteClaims: Set<number>
  giftCodes: Set<string>
  /** Purchases in the phone's store whose goods were given. */
  payments: Set<string>

  /** The day to which the counts in `today` belong. */
  day: string
  today: {
    videos: number
    /** Whether the medals for watched videos were sent. How many it takes changes with the rank. */
    medals: boolean
    tickets: number
    shopVideos: number
    emoteVideos: number
    freePack: boolean
    likes: number
    /** How often the cups of a victory can still be doubled. */
    doublings: number
    /** Bounty runs that can still be begun, and attempts that can still be added. */
    bounty: { attempts: number; more: number }
  }
  /** Goods on offer in the limited and the emote zone of the shop. */
  offers: { limited: number[]; emotes: number[] }
}
