import { HeroClasses } from './heroClasses'
import type { Id } from './ids'
import type { Keyed } from './keyed'
import type {
  AdventureBuffRow,
  AdventureLevelRow,
  BlessRow,
  BossRow,
  ChapterRow,
  DemonRow,
  HeroData,
  HeroLine,
  HeroRow,
  HeroSkill,
  RuneOwnerRow,
  RuneRow,
  SettleRewardRow,
  SkillBuffRow,
  TrainRow,
} from './rows'

/** What the game tables fill of the records that other rooms build on: these extend the classes below. */

export class HeroTables extends HeroClasses {
  /** Every hero at every level, in table order and by id, and the rows as the table holds them. */
  hero: HeroData[] = []
  heroByID: Keyed<HeroData> = {}
  heroBaseData: Keyed<HeroRow> = {}
  /** One record for each hero line by the id of its level 1, and the same records in the order of the screens. */
  heroAll: Keyed<HeroLine> = {}
  heroActual: HeroLine[] = []
  /**
   * Files by hero line: skeleton `res_0`, its picture `img_0`, skeleton of its effects `tail_0` and picture `tailImg_0`;
   * with 1 to 3 those of the other skins.
   */
  idToHero: Keyed<Record<string, string | undefined>> = {}
  /** Skins have smaller numbers. */
  maxSkin = 4
  heroSkill: Keyed<HeroSkill> = {}
  heroSkillBuff: Keyed<SkillBuffRow> = {}
}

export class BondTables {
  /** Ids of all bond skills. */
  ids: string[] = []
}

export class RuneTables {
  excal_data: Keyed<RuneRow> = {}
  /** The runes of each hero. */
  excal_belong_data: Keyed<RuneOwnerRow> = {}
  /** First-level ids of the runes that the player owns. */
  have_list: Id[] = []

  /** The first level of a rune. */
  _getLowRuneId(id: Id): Id {
    const below = this.excal_data[id]?.runeAdv
    return below && below !== '0' ? this._getLowRuneId(below) : id
  }
}

export class AdventureTables {
  excal_bless: Keyed<BlessRow> = {}
  excal_demon: Keyed<DemonRow> = {}
  excal_boss: Keyed<BossRow> = {}
  excal_buff: Keyed<AdventureBuffRow> = {}
  excal_train: Keyed<TrainRow> = {}
  excal_chapter: Keyed<ChapterRow> = {}
  excal_crossReward: Keyed<SettleRewardRow> = {}
  excal_level: AdventureLevelRow[] = []
  /** Prices by number of cards bought, cards thrown away and runes bought. */
  excal_buyGrowCoeArr: string[] = []
  excal_sellGrowCoeArr: string[] = []
  excal_runeBuyGrowCoeArr: string[] = []
}

/** Blessings and pacts collected; all of the tables until the player's own collection arrives. */
export class BlessTables {
  bless: number[] = []
  demon: number[] = []
  /** Currency and price of making one. */
  makeCostType = 1
  makeCost = 1000
}
