/*
 * Files the adventure, equipment and quick-buying tables into the shared `Data` store, each
 * through the method that bears the table's name. `parseTables` calls these methods with the
 * decoded rows, and most of them key the rows by an id column without renaming anything. The price
 * table becomes plain lists, and the equipment gains two supplies written out here. Values are
 * assigned, not added to, so a second run replaces the first.
 */
import { Data } from '../Data'
import { keyBy } from '../keyed'
import { Words } from '../LanguageUtils'
import type {
  AdventureBuffRow,
  AdventureLevelRow,
  BlessRow,
  BossRow,
  Cell,
  ChapterRow,
  DemonRow,
  EquipmentRow,
  SettleRewardRow,
  SupplyRuleRow,
  TrainRow,
} from '../rows'
import { listOf } from './cells'

/** Prices by number of purchases. */
interface PriceRow {
  buyCardCost: Cell
  sellCardCost: Cell
  buyRuneCost: Cell
}

/** Ids of two supplies that are in no table: one moves experience to another hero, the other gives or raises a rune. */
export const LHMZ = 'LHMZ'
export const FWYJ = 'FWYJ'

/**
 * The columns that both supplies share. Type 5 counts as worn, and the last two columns add 1 to
 * the bond of profession 11.
 */
const MADE_UP = { equipType: 5, equipBuff: '', equipBelong: '', attribute: '', raceOrDuty: '11', raceOrDutyAddNum: '1' }

/**
 * A function, so that names and texts are read from `Words` when the table is parsed and not when
 * the module loads.
 */
const shopItems = (): EquipmentRow[] => [
  {
    ...MADE_UP,
    equipID: LHMZ,
    equipIcon: 'BJB_001',
    equipName: Words.TIPUTILS_SUPPLY_LHMZ,
    equipReq: Words.TIPUTILS_SUPPLY_LHMZ_DES,
    price: 40,
    sold: 20,
  },
  {
    ...MADE_UP,
    equipID: FWYJ,
    equipIcon: 'BJB_002',
    equipName: Words.TIPUTILS_SUPPLY_FWYJ,
    equipReq: Words.TIPUTILS_SUPPLY_FWYJ_DES,
    price: 30,
    sold: 30,
  },
]

/** The adventure, equipment and quick buying. */
export const adventureTables = {
  excel_adv_bless(rows: BlessRow[]) {
    Data.adventureUtils.excal_bless = keyBy(rows, 'blessID')
    Data.blessCollectData.bless = rows.map(row => row.blessID)
  },

  excel_adv_bossConfig(rows: BossRow[]) {
    Data.adventureUtils.excal_boss = keyBy(rows, 'enemyID')
  },

  excel_adv_buff(rows: AdventureBuffRow[]) {
    Data.adventureUtils.excal_buff = keyBy(rows, 'buffID')
  },

  // Only the first row counts; without one the three lists are empty. A cell "10|20|30" becomes
  // the strings "10", "20" and "30", whose place stands for the number of purchases.
  excel_adv_buySellConfig([prices]: (PriceRow | undefined)[]) {
    Data.adventureUtils.excal_buyGrowCoeArr = listOf(prices?.buyCardCost ?? '')
    Data.adventureUtils.excal_sellGrowCoeArr = listOf(prices?.sellCardCost ?? '')
    Data.adventureUtils.excal_runeBuyGrowCoeArr = listOf(prices?.buyRuneCost ?? '')
  },

  excel_adv_demon(rows: DemonRow[]) {
    Data.adventureUtils.excal_demon = keyBy(rows, 'demonID')
    Data.blessCollectData.demon = rows.map(row => row.demonID)
  },

  excel_adv_settleReward(rows: SettleRewardRow[]) {
    Data.adventureUtils.excal_crossReward = keyBy(rows, 'rewardID')
  },

  excel_adv_stageConfig(rows: ChapterRow[]) {
    Data.adventureUtils.excal_chapter = keyBy(rows, 'classOrder')
  },

  excel_adv_train(rows: TrainRow[]) {
    Data.adventureUtils.excal_train = keyBy(rows, 'trainID')
  },

  excel_adv_lv(rows: AdventureLevelRow[]) {
    // Stays a list in table order, with no lookup by level id.
    Data.adventureUtils.excal_level = rows
  },

  excel_equipment(rows: EquipmentRow[]) {
    Data.excal_equip = keyBy([...rows, ...shopItems()], 'equipID')
  },

  excel_aKeyBuyEquipRule(rows: SupplyRuleRow[]) {
    Data.supplyRule = keyBy(rows, 'heroId')
  },
}
