import type { DisplayNode } from '../../engine'
import { config } from '../../framework/config'
import type { ScreenRect } from '../../framework/utils/geometry'
import { Data, type FightScene } from '../Data'
import type { Id } from '../ids'
import type { DrawnThing, LineupHero } from '../player'

/** The item or supply that is being dragged. Menus that a drop has opened still read its places. */
interface Dragged {
  /** 0 without a drag. */
  id: Id
  /** Place in the bag. */
  position?: number
  /** Of a supply: its kind, its price, and its place among the offers. */
  type?: string
  price?: number
  index?: number
  /** Whether it was taken off a hero, and the id of that hero. */
  wear: boolean
  slotHid?: Id
  /** The drag has led to an action, so nothing moves back. */
  hasActed: boolean
}

/** The full-screen scenes. */
export type SceneName =
  | '' // none: the client is starting
  | 'login'
  | 'main' // the lobby, and what its tabs and buttons open:
  | 'hero'
  | 'bag'
  | 'mall'
  | 'challenge'
  | 'ill' // the album of cards
  | 'rune'
  | 'head'
  | 'tower'
  | 'face'
  | 'gloryRoad'
  | 'gloryMall'
  | 'season'
  | 'edit' // the cards of a lineup
  | 'friend' // the room for friends
  | 'bounty'
  | 'adventure_map'
  | 'adventure_challenge' // the board of a run
  | 'adventure_temple'
  | 'match' // the choice of a lineup, the queue and the loading of a match
  | 'banpick' // the hero pick
  | 'fight'

/** State that screens, readers and the start-up share. A field keeps its value until its owner changes it. */
export class Temporary {
  // Where the player is

  scene: SceneName = ''
  /** A loading screen is up. */
  isLoading = false

  /** The notice of the day: the lobby has asked for it, the player had left the lobby when it came, or it was lost. */
  notice?: 'asked' | 'missed' | 'lost'

  // Connection and login

  /** A line is being made for the player. */
  get socketConnectionIng() {
    return Data.login.step === 'connecting' || Data.login.asked.size > 0
  }
  /** The connection in use asks for the version only: nobody has named the game server yet. */
  get queryVersion() {
    return config.socketAddress === config.socketVersionAddress
  }
  /** A login request waits for its reply; afterwards `login.loginIng` is set. */
  get logining() {
    return Data.login.step === 'signingIn'
  }
  /** The next login or room reply belongs to a reconnection. */
  reConnect = false
  /** Uid and kind ("invite", "friendFight") of the link that started a mini-game. */
  paramUid = 0
  paramLocation = ''

  /** When the wait mark came up, on the program's clock. */
  waitingSince = 0

  // Matching

  /** The player has asked for a match that has yet to be looked for. */
  doMatchIng = false
  /** No match is being loaded on its screen. */
  isMatchLoadingComplete = true
  /** Open the lineup scene as soon as the decks arrive. */
  isShowHero = false

  // Fight

  /** The fight scene; it lives on after its first fight. */
  fightScene?: FightScene
  /** The running fight phase: the round's phase as a whole, and its replay. */
  fightLoop = false
  fightAnimation = false
  /** The match has its result. */
  fightEnd = false
  /** Number of matches that have ended or come to nothing since the client was started. */
  matchesOver = 0
  /** The player gave up. */
  fightWhiteFlag = false
  /** The fight is being entered again after a lost connection: levels are restored without animation. */
  offlineReconnect = false
  /** Cups won in the ended match, as the result shows them. */
  winner_cup = 0
  /** The own lineup as the server last confirmed it, and the number of moves that the server has yet to answer. */
  lastFightHero?: LineupHero[]
  movesAsked = 0
  /** The fight record of the last phase, and its highest damage, by which the statistics scale. */
  fightAnimationData?: unknown
  maxHurt = 0
  /** A tower has just been hit. */
  buildAttack = false
  /** The fight shows all bonds of the opponent. */
  lookEnemyAllFetters = false
  /** A fight of the adventure has been entered: until it is over, what the server tells of the run leads nowhere. */
  readAdventureInfo = false
  /** Equipment of both sides in the developers' fight test. */
  fightTestSelfEquip: string[] = []
  fightTestEnemyEquip: string[] = []

  // Cards in hand

  /** Cards cannot be dragged. */
  dragDisable = false
  /** A card is on its way to the server. */
  get isOutCarding() {
    return this.fightScene?.hand.request.card !== undefined
  }
  /** Where the last played card left the hand. */
  outPoint?: { x: number; y: number }

  // Dragging equipment and supplies

  /** Bag, supplies and runes may be used until the player has ended the turn. */
  get canUseBag() {
    return !Data.fdUtils.isComplete
  }
  dragged: Dragged = { id: 0, wear: false, hasActed: false }
  /** Equipment chosen among the supplies of the round. */
  supply_choice_equip_list: Id[] = []
  /** The drag of a supply has led to an action, so nothing moves back. */
  useSupplyDoSomething = false
  /** The copies that follow the finger. */
  equipDragView?: DisplayNode
  supplyDragView?: DisplayNode
  /** A wear request waits for the server. */
  isWearEquipWaiting = false
  /** Slot of the adventure's equipment shop that is being bought. */
  adventure_buy_equip_position = 0

  // Boxes and gifts

  /** Item id of the box being opened; 0 when gold opens it. */
  openBoxID = 0
  /** Contents of the opened box. */
  openBoxData: DrawnThing[] = []
  /** The place from which the opening view grows. */
  openViewBindRect?: ScreenRect
  /** Items won by sharing, and whether they wait for the end of the fight. */
  shareGetArr: { id: number; number: number }[] = []
  fightOverShow = false

  // Handed from a request to its reply

  /** The lineup copied for pasting. */
  copyGroup?: LineupHero[]
  /** Currency that buys the hero. */
  buyHeroType = 0
  useTempName = ''
  useTempHead = ''
  /** Buy the glory-road privilege with money once its state is known. */
  investGloryRoadVip = false
  /** Dust that taking a card off a hero costs. */
  takeOffPrice = 0

  /** At a new login, forgets items won by sharing, and what was asked for before: a payment, lineups, or to give up. */
  reset() {
    if (this.notice === 'asked') this.notice = 'lost'
    this.investGloryRoadVip = false
    this.isShowHero = false
    this.fightWhiteFlag = false
    this.fightOverShow = false
    this.shareGetArr = []
  }
}
