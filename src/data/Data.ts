import type { AdventureMapData } from '../adventure/map/AdventureMapData'
import type { AdventureMapPointTempData } from '../adventure/map/AdventureMapPointTempData'
import type { AdventureUtils } from '../adventure/run/AdventureUtils'
import type { RoomUtils } from '../fight/RoomUtils'
import type { TimerUtils } from '../framework/TimerUtils'
import type { GuideController } from '../guide/GuideController'
import type { BountyRoom } from '../match/bounty/BountyRoom'
import type { BuffData } from '../rules/cardRoom/BuffData'
import type { FightDataUtils } from '../rules/cardRoom/FightDataUtils'
import type { CardUtils } from '../rules/cardTexts/CardUtils'
import type { EquipUtils } from '../rules/EquipUtils'
import type { FettersUtils } from '../rules/FettersUtils'
import type { HeroUtils } from '../rules/HeroUtils'
import type { RuleOperations } from '../rules/operations'
import type { RuneData } from '../rules/RuneData'
import type { Keyed } from './keyed'
import type { StoreProxy } from './Proxy'
import type { BagEntry, BoardEntry, DayLoginData, Deck, DeckSkin, LineupHero, OwnedSkins } from './player'
import type { Adv } from './records/Adv'
import type { BlessCollectData } from './records/BlessCollectData'
import type { Email } from './records/Email'
import type { FightChatData } from './records/FightChatData'
import type { GloryRoadData } from './records/GloryRoadData'
import type { HeadUtils } from './records/HeadUtils'
import type { HeroGroupData, HeroGroupStateData } from './records/HeroGroupData'
import type { Horn$1 } from './records/Horn'
import type { LoginData } from './records/LoginData'
import type { MainDelayUtils } from './records/MainDelayUtils'
import type { MatchData } from './records/MatchData'
import type { NewPlayerLimitTimeData } from './records/NewPlayerLimitTimeData'
import type { News$1 } from './records/News'
import type { RankStarData } from './records/RankStarData'
import type { Season } from './records/Season'
import type { GloryShopData, ShopData } from './records/ShopData'
import type { StoryUtils } from './records/StoryUtils'
import type { TalentData } from './records/TalentData'
import type { Task } from './records/Task'
import type { Temporary } from './records/Temporary'
import type { TowerUtils } from './records/TowerUtils'
import type { Us } from './records/Us'
import type { UserData } from './records/UserData'
import type { WinBoxData } from './records/WinBoxData'
import type {
  BondTier,
  CardData,
  CardRow,
  CollectItem,
  DayRankReward,
  EquipmentRow,
  InviteRow,
  PropData,
  SkinRow,
  SupplyRuleRow,
  TalentRow,
} from './rows'
import type { VeskConfig } from './VeskConfig'

/** The live fight scene, through which every part of a fight reaches its layers. */
export type { FightScene } from '../fight/scene/FightScene'

/** Everything the client knows of the game and its player. Records are made once and never replaced. */
export interface Store {
  // Tables of the game

  /** Items by id. */
  prop: Keyed<PropData>
  /** Head frames and tower skins, the default one first. */
  headFrame: CollectItem[]
  tower: CollectItem[]
  /** Cards for screens and for the card effect engine, and their ids in table order. */
  cardDataArr: Keyed<CardData>
  cardBaseData: Keyed<CardRow>
  cardlist: number[]
  /** The cards of each hero. */
  talentArr: Keyed<TalentRow>
  /** The skins of each hero, the default one first. */
  skinArr: Keyed<SkinRow[]>
  /** Bond tiers by race or profession in rising order, and by their own id. */
  buff: Keyed<BondTier[]>
  buffByID: Keyed<BondTier>
  /** Equipment by id; the two items that the shop makes come last. */
  excal_equip: Keyed<EquipmentRow>
  /** The equipment that quick buying collects for each hero. */
  supplyRule: Keyed<SupplyRuleRow>
  /** Rewards for inviting players, each with the players invited towards it. */
  inviteArr: InviteRow[]
  /** Daily rewards by board; no table fills them. */
  dayRankReward: Keyed<DayRankReward[]>
  /** Tips shown while matching. */
  matchTipsArr: string[]

  // What the server has told

  /** Text that the notice panel shows. */
  notice: string
  /** Texts of announcements that wait for the bar, oldest first. */
  hornArr: string[]
  bag: Keyed<BagEntry>
  /** Ids of the owned cards, and the cards usable with each hero. */
  illUsedArr: number[]
  useTalentArr: Keyed<number[]>
  /** The skins owned for each hero, and the skin that the hero wears in each deck. */
  usedSkinArr: Keyed<OwnedSkins>
  skinUsedList: Keyed<DeckSkin[]>
  /** The player's decks by index, and the opponent's lineup. */
  fightHero: Keyed<Deck>
  fightEnemyHero: LineupHero[]
  /** Players looked up by uid. */
  userArr: Keyed<UserData>
  /** Pages of the ranked, adventure and crazy boards. */
  starData: Keyed<BoardEntry[]>
  adventureData: Keyed<BoardEntry[]>
  crazyData: Keyed<BoardEntry[]>
  /** Seven-day rewards of newer and older accounts. */
  loginReward: DayLoginData[]
  oldloginReward: DayLoginData[]

  /** Uid of the player who has invited the user; 0 without an invitation. */
  invitePlayer: number

  /** What asks again after a lost line, by the id of the request, until that is answered. */
  unanswered: Keyed<() => void>

  // Marks that last until the client is closed

  /** Heroes that are new, and heroes with new cards. */
  newHeroArr: number[]
  newTalentArr: number[]

  // Records

  /** Prices of making and breaking down cards. */
  talent: TalentData
  /** Deck slots and suggested lineups. */
  heroGroup: HeroGroupData
  /** Sharing states of the decks, and helps for the next ranked match. */
  heroGroupState: HeroGroupStateData
  /** Stories, chapters and clues. */
  story: StoryUtils
  /** The four win-box slots. */
  winBox: WinBoxData
  /** Costs and texts of cards in a fight. */
  cardUtils: CardUtils
  /** Bond counts and tiers. */
  fetters: FettersUtils
  /** The daily window of the legend match. */
  matchData: MatchData
  /** Runes of the game and of the player. */
  runeData: RuneData
  /** Star counts at which features open. */
  gc: VeskConfig
  /** Rewarded videos, and the privilege of skipping them. */
  adv: Adv
  /** The daily tasks. */
  task: Task
  /** Gains that wait for the lobby. */
  delayUtils: MainDelayUtils
  /** Headlines. */
  news: News$1
  /** The running season and the results of earlier ones. */
  season: Season
  /** Notice texts, and the headlines that wait for the lobby's ticker. */
  horn: Horn$1
  /** Calls functions and lowers countdowns once a second. */
  timerUtils: TimerUtils
  /** The current match, what the card rules know of it, and the bounty run. */
  room: RoomUtils
  buffData: BuffData
  bountyRoom: BountyRoom
  /** The tutorial. */
  guide: GuideController
  /** The player. */
  user: UserData
  /** The opponent of the current match. */
  enemy: UserData
  /** The login identity. */
  login: LoginData
  shop: ShopData
  gloryShop: GloryShopData
  /** Rank levels and their stars. */
  rankStar: RankStarData
  /** Run-time flags that screens share. */
  temporary: Temporary
  /** Operations over the store. */
  proxy: StoreProxy & RuleOperations
  /** Heroes, their skills, and what these look like. */
  heroUtils: HeroUtils
  /** Tower skins. */
  towerUtils: TowerUtils
  /** Head frames. */
  headUtils: HeadUtils
  /** Holds back the opponent's actions of a round until the player may see them. */
  fdUtils: FightDataUtils
  /** Phrases and emotes for a fight. */
  fcdUtils: FightChatData
  /** Rewards for cups. */
  gloryRoad: GloryRoadData
  /** The adventure run and its tables. */
  adventureUtils: AdventureUtils
  /** The adventure's map, and the point that is open. */
  adventureMapData: AdventureMapData
  adventureMapPointTempData: AdventureMapPointTempData
  /** Blessings and pacts collected. */
  blessCollectData: BlessCollectData
  /** Universal tickets: prices and daily claims. */
  us: Us
  /** Kinds of equipment, and the items that ingredients make. */
  eu: EquipUtils
  email: Email
  /** The limited-time offer for new players. */
  limitTimeData: NewPlayerLimitTimeData
}

/** The one store. A holder that imports types only, so that every room may reach it; the start-up fills it. */
export const Data = {} as Store
