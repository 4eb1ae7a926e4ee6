/*
 * Builds the full game state in one call and puts it on the shared object Data, which is also
 * returned. Plain lists and maps start empty, while the records are new instances of the imported
 * classes. Modules that imported Data keep a valid reference, since the object itself stays and
 * only its fields are replaced. Calling createStore again therefore starts over, and a list or
 * record taken out of Data before that no longer belongs to it.
 */
import { AdventureMapData } from '../adventure/map/AdventureMapData'
import { AdventureMapPointTempData } from '../adventure/map/AdventureMapPointTempData'
import { AdventureUtils } from '../adventure/run/AdventureUtils'
import { Adv } from '../data/records/Adv'
import { BlessCollectData } from '../data/records/BlessCollectData'
import '../data/coreUtils'
import { Data, type Store } from '../data/Data'
import { proxy } from '../data/Proxy'
import { Email } from '../data/records/Email'
import { FightChatData } from '../data/records/FightChatData'
import { GloryRoadData } from '../data/records/GloryRoadData'
import { HeadUtils } from '../data/records/HeadUtils'
import { HeroGroupData, HeroGroupStateData } from '../data/records/HeroGroupData'
import { Horn$1 } from '../data/records/Horn'
import { LoginData } from '../data/records/LoginData'
import { MainDelayUtils } from '../data/records/MainDelayUtils'
import { MatchData } from '../data/records/MatchData'
import { NewPlayerLimitTimeData } from '../data/records/NewPlayerLimitTimeData'
import { News$1 } from '../data/records/News'
import { RankStarData } from '../data/records/RankStarData'
import { Season } from '../data/records/Season'
import { GloryShopData, ShopData } from '../data/records/ShopData'
import { StoryUtils } from '../data/records/StoryUtils'
import { TalentData } from '../data/records/TalentData'
import { Task } from '../data/records/Task'
import { Temporary } from '../data/records/Temporary'
import { TowerUtils } from '../data/records/TowerUtils'
import { Us } from '../data/records/Us'
import { UserData } from '../data/records/UserData'
import { WinBoxData } from '../data/records/WinBoxData'
import { VeskConfig } from '../data/VeskConfig'
import { RoomUtils } from '../fight/RoomUtils'
import { TimerUtils } from '../framework/TimerUtils'
import { GuideController } from '../guide/GuideController'
import { BountyRoom } from '../match/bounty/BountyRoom'
import { BuffData } from '../rules/cardRoom/BuffData'
import { FightDataUtils } from '../rules/cardRoom/FightDataUtils'
import { CardUtils } from '../rules/cardTexts/CardUtils'
import { EquipUtils } from '../rules/EquipUtils'
import { FettersUtils } from '../rules/FettersUtils'
import { HeroUtils } from '../rules/HeroUtils'
import { ruleOperations } from '../rules/operations'
import { RuneData } from '../rules/RuneData'

/** Fills the store with empty lists and new records. No record reaches the store while it is being made. */
export function createStore(): Store {
  // The whole literal is evaluated before Object.assign copies the first field, so a constructor
  // that read Data would find the fields of the previous store, or none. Fields that the literal
  // does not name would survive a second call; satisfies makes the compiler demand every required
  // field of Store. user and enemy need an instance each, as a shared one would mix the two
  // players. proxy is a new object on each call: where both sources have a name, ruleOperations
  // wins, and replacing an operation on Data.proxy leaves the imported proxy object as it was.
  return Object.assign(Data, {
    prop: {},
    headFrame: [],
    tower: [],
    cardDataArr: {},
    cardBaseData: {},
    cardlist: [],
    talentArr: {},
    skinArr: {},
    buff: {},
    buffByID: {},
    excal_equip: {},
    supplyRule: {},
    inviteArr: [],
    dayRankReward: {},
    matchTipsArr: [],

    notice: '',
    hornArr: [],
    bag: {},
    illUsedArr: [],
    useTalentArr: {},
    usedSkinArr: {},
    skinUsedList: {},
    fightHero: {},
    fightEnemyHero: [],
    userArr: {},
    starData: {},
    adventureData: {},
    crazyData: {},
    loginReward: [],
    oldloginReward: [],

    invitePlayer: 0,
    unanswered: {},

    newHeroArr: [],
    newTalentArr: [],

    talent: new TalentData(),
    heroGroup: new HeroGroupData(),
    heroGroupState: new HeroGroupStateData(),
    story: new StoryUtils(),
    winBox: new WinBoxData(),
    cardUtils: new CardUtils(),
    fetters: new FettersUtils(),
    matchData: new MatchData(),
    runeData: new RuneData(),
    gc: new VeskConfig(),
    adv: new Adv(),
    task: new Task(),
    delayUtils: new MainDelayUtils(),
    news: new News$1(),
    season: new Season(),
    horn: new Horn$1(),
    timerUtils: new TimerUtils(),
    room: new RoomUtils(),
    buffData: new BuffData(),
    bountyRoom: new BountyRoom(),
    guide: new GuideController(),
    user: new UserData(),
    enemy: new UserData(),
    login: new LoginData(),
    shop: new ShopData(),
    gloryShop: new GloryShopData(),
    rankStar: new RankStarData(),
    temporary: new Temporary(),
    proxy: { ...proxy, ...ruleOperations },
    heroUtils: new HeroUtils(),
    towerUtils: new TowerUtils(),
    headUtils: new HeadUtils(),
    fdUtils: new FightDataUtils(),
    fcdUtils: new FightChatData(),
    gloryRoad: new GloryRoadData(),
    adventureUtils: new AdventureUtils(),
    adventureMapData: new AdventureMapData(),
    adventureMapPointTempData: new AdventureMapPointTempData(),
    blessCollectData: new BlessCollectData(),
    us: new Us(),
    eu: new EquipUtils(),
    email: new Email(),
    limitTimeData: new NewPlayerLimitTimeData(),
  } satisfies Store)
}
