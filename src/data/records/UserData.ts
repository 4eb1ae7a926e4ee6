import { serverTime } from '../../framework/utils/times'
import { Words } from '../LanguageUtils'

const DAY = 86_400_000

/** The account of one player: the own one, the opponent's of the current match, or one looked up by uid. */
export class UserData {
  // Identity

  /** 0 without a session. */
  uid = 0
  openid = ''
  /** Platform code of the account; 0 after a binding. */
  platform = 1
  nickName = ''
  /** How often the name was changed. */
  nameChangeTime = 0
  /** Address or id of the head picture. */
  headUrl = ''
  sex = 0
  /** 0: not known. */
  age = 0
  /** When the account was made, and from when on accounts get the newer seven-day reward; ms since 1970. */
  createTimeStamp = 0
  anotherLoginTimeStamp = 0
  /** The tutorial is running. */
  isGuide = false
  /** A developer has unlocked the fight tests. */
  testPlayer = false

  // Currencies: whole numbers, read from the texts that the server sends

  gold = 0
  dust = 0
  medal = 0
  glory = 0
  /** Universal tickets. */
  us = 0
  /** The adventure's currency. */
  crystal = 0
  /** At most `VeskConfig.silverStar`. */
  silverStar = 0
  /** Cups held, and cups ever won, which drive the glory road. */
  cup = 0
  maxCup = 0

  // Privileges and offers

  /** Currency and amount that open the glory-road privilege, and whether it is open. */
  vipType = 3
  vipCost = 30000
  gloryRoadVip = 0
  /** Free of advertisements for a season or for good; or until a time in ms since 1970. */
  videoVip = 0
  tempVideoVip = 0
  /** Advertisements that may still be skipped today. */
  coupons = 30
  /** Legend matches fought towards the final box of the glory road. */
  roadWinTime = 10

  // Possessions and choices

  /** Open cells of the bag. */
  bag_open = 25
  /** Gold for opening a box while the bag holds none. */
  openGold = 0
  /** Number of owned heroes. */
  haveHero = 0
  /** Deck in use. */
  battleIndex = 0
  /** Tower skin and head frame in use, and those owned, the default ones first. */
  towerNumber = 0
  towerObject: number[] = []
  headNumber = 0
  headObject: number[] = []

  // Ranks: stars, places on the boards (-1: not on the board) and the best stars of the season

  star_number = 0
  star_rank = 0
  pvpBestLevel = 0
  adventure_number = 0
  adventure_rank = 0
  pveBestLevel = 0
  crazy_number = 0
  crazy_rank = 0
  crazyBestLevel = 0
  silverStar_number = 0
  silverStar_rank = 0
  win_rank = 9990
  /** Value on the wins board; known only for players looked up by uid. */
  win = 0
  /** Place on the expert board. */
  laud = 0
  /** 1: the daily reward of that board can be claimed. */
  star_rank_everyday = 0
  win_rank_everyday = 0
  adventure_rank_everyday = 0
  silverStar_rank_everyday = 0

  // Fights

  /** Ranked fights played, and ranked wins. */
  fightNumber = 0
  rankWinNumber = 0
  /** Current win streak, and the length from which it counts as one. */
  keepWinNumber = 0
  keepMinNumber = 0
  /** 1: the player has muted this opponent. */
  chatRefused = 0
  /** 1: the lineup is public. */
  openGroup = 0

  // Headlines

  /** Likes of the player's headline; -1 without one. */
  newsLaud = -1
  /** Likes that the player may still give. */
  laudTime = 0

  /** Forgets an opponent. Board places, privileges and the public lineup stay until the next match overwrites them. */
  clear() {
    const fresh = new UserData()
    for (const field of CLEARED) Object.assign(this, { [field]: fresh[field] })
  }

  /** Whether the player is free of advertisements at this moment. */
  isVideoVip(): boolean {
    return Boolean(this.videoVip) || this.tempVideoVip > serverTime()
  }

  /** Text that tells how long the player stays free of advertisements. */
  vipTime(): string {
    if (this.videoVip) return Words.TIPUTILS_TEXT_FOREVER_VIP
    const days = Math.max(Math.ceil((this.tempVideoVip - serverTime()) / DAY), 0)
    return Words.TIPUTILS_TEXT_TEMP_VIP_1 + days + Words.TIPUTILS_TEXT_TEMP_VIP_2
  }
}

const CLEARED = [
  'uid',
  'openid',
  'platform',
  'nickName',
  'nameChangeTime',
  'headUrl',
  'sex',
  'age',
  'gold',
  'dust',
  'medal',
  'crystal',
  'glory',
  'star_number',
  'laud',
  'haveHero',
  'battleIndex',
  'openGold',
  'pvpBestLevel',
  'crazyBestLevel',
  'fightNumber',
  'keepWinNumber',
  'keepMinNumber',
  'laudTime',
  'towerNumber',
  'headNumber',
  'chatRefused',
  'createTimeStamp',
  'bag_open',
  'isGuide',
  'newsLaud',
  'towerObject',
  'headObject',
  'coupons',
] as const satisfies readonly (keyof UserData)[]
