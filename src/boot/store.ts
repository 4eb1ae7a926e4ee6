import { AdventureMapData } from '../adventure/map/AdventureMapData'
import { AdventureMapPointTempData } from '../adventure/map/AdventureMapPointTempData'
import { AdventureUtils } from '../adventure/run/AdventureUtils'
import { Adv } from '../data/Adv'
import { BlessCollectData } from '../data/BlessCollectData'
import '../data/coreUtils'
import { Data, type Store } from '../data/Data'
import { Email } from '../data/Email'
import { FightChatData } from '../data/FightChatData'
import { GloryRoadData } from '../data/GloryRoadData'
import { HeadUtils } from '../data/HeadUtils'
import { HeroGroupData, HeroGroupStateData } from '../data/HeroGroupData'
import { Horn$1 } from '../data/Horn'
import { LoginData } from '../data/LoginData'
import { MainDelayUtils } from '../data/MainDelayUtils'
import { MatchData } from '../data/MatchData'
import { NewPlayerLimitTimeData } from '../data/NewPlayerLimitTimeData'
import { News$1 } from '../data/News'
import { proxy } from '../data/Proxy'
import { RankStarData } from '../data/RankStarData'
import { Season } from '../data/Season'
import { GloryShopData, ShopData } from '../data/ShopData'
import { StoryUtils } from '../data/StoryUtils'
import { TalentData } from '../data/TalentData'
import { Task } from '../data/Task'
import { Temporary } from '../data/Temporary'
import { TowerUtils } from '../data/TowerUtils'
import { Us } from '../data/Us'
import { UserData } from '../data/UserData'
import { VeskConfig } from '../data/VeskConfig'
import { WinBoxData } from '../data/WinBoxData'
import { RoomUtils } from '../fight/RoomUtils'
import { TimerUtils } from '../framework/TimerUtils'
import { GuideController } from '../guide/GuideController'
import { BountyRoom } from '../match/bounty/BountyRoom'
import { BuffData } from '../rules/BuffData'
import { CardUtils } from '../rules/CardUtils'
import { EquipUtils } from '../rules/EquipUtils'
import { FettersUtils } from '../rules/FettersUtils'
import { FightDataUtils } from '../rules/FightDataUtils'
import { HeroUtils } from '../rules/HeroUtils'
import { ruleOperations } from '../rules/operations'
import { RuneData } from '../rules/RuneData'

/** Fills the store with empty lists and new records. No record reaches the store while it is being made. */
export function createStore(): Store {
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
