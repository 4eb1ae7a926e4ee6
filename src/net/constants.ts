/*
 * Takes the constants sent by the server and spreads them over the records that use them.
 * takeConstants is the way in: it fills the records through applyConstants, then copies the tables
 * into crOutSideConfig. The small readers turn raw values into numbers, flags and prices and give
 * undefined for what is not set, which set then skips, so a record keeps its default.
 */
import type { BoardCell } from '../data/battle'
import { Data } from '../data/Data'
import { type Id, ints } from '../data/ids'
import { JsonUtils } from '../data/JsonUtils'
import { type Keyed, valuesOf } from '../data/keyed'
import { AppConfig, config } from '../framework/config'
import { crOutSideConfig } from '../rules/cards'

const value = JsonUtils.getValue

/** The leading digits of a value; nothing when the server has not set it. */
function whole(key: string): number | undefined {
  // "12|5" gives 12 and "1.9" gives 1. A missing value becomes the text "undefined", which has no
  // leading digits and so gives NaN.
  const number = Number.parseInt(String(value(key)), 10)
  return Number.isNaN(number) ? undefined : number
}

function flag(key: string): boolean | undefined {
  // Missing and 0 are kept apart: 0 gives false and is written, missing gives undefined and leaves
  // the default.
  const number = whole(key)
  return number === undefined ? undefined : number !== 0
}

/** A currency and an amount, joined by "|". */
const price = (key: string): (number | undefined)[] => ints(value<Id>(key) ?? '')

/** Sets fields of a record; those without a value stay as they are. */
function set<T extends object>(record: T, values: Partial<T>) {
  // Only undefined is skipped; false, 0 and null overwrite the field.
  for (const [field, entry] of Object.entries(values)) {
    if (entry !== undefined) Object.assign(record, { [field]: entry })
  }
}

/** Hands the server's constants to the records and rules that use them. */
export function takeConstants() {
  applyConstants()
  // Filled in place, so modules that have imported the object see the new entries.
  Object.assign(crOutSideConfig, JsonUtils.initExcel())
}

/** Sets the fields that depend on the constants. */
function applyConstants() {
  // Picks the edition's keys for the new players' gifts below, for instance those ending in "_tc"
  // when config.os is set.
  const edition = config.os ? 'tc' : 'cn'

  set(AppConfig, {
    skipAntiAddictionAbility: flag('allow_login_realName'),
    madAbility: flag('allow_freeAd_open'),
    everydayMedalAbility: flag('allow_freeAd_haveEmailReward'),
    seasonVipMadAbility: flag('allow_season_specialRight_carry_freeAd'),
    seasonVipOpenType: whole('allow_season_buy_specialRight_way'),
    mallSellMedal: whole('allow_shop_buy_medal'),
    registTimeLimitReward: whole('allow_show_limitReward'),
  })

  // These setters are called even if the constant is missing, unlike the fields that go through
  // set.
  Data.talent.setMake(value('talentCard_make_cost'))
  Data.talent.setDecom(value('talentCard_destory_getReward'))
  Data.runeData.setMake(value('rune_make_cost'))

  set(Data.matchData.legend, {
    start: whole('match_legend_startTime'),
    end: whole('match_legend_endTime'),
  })

  // Without the positions, both lists become undefined and the old ones stay.
  const cells = value<Record<'down' | 'up', Keyed<BoardCell>>>('fight_position_xy')
  set(Data.room, {
    refreshCost: whole('universalCoupon_refreshSelectCard_cost'),
    refreshTime: whole('universalCoupon_refreshSelectCard_num'),
    multipleCost: whole('universalCoupon_refreshCost_advSettle'),
    multipleNumber: whole('adventrue_maxSelectRewardNum'),
    supplySelectMaxNumber: whole('cardRoom_supplyPackageSelectNum'),
    adventureLevelUpRefreshCost: whole('universalCoupon_refreshAdvEventCost_baseNum'),
    selfPosArr: cells && valuesOf(cells.down),
    enemyPosArr: cells && valuesOf(cells.up),
    defaultPosition: value('fight_position_default'),
  })

  set(Data.adventureUtils, {
    free_refresh_time: whole('uc_advRefresh_freeCount'),
    refresh_base_cost: whole('uc_advRefresh_baseCost'),
    refresh_ladder_cost: whole('uc_advRefresh_incCost'),
    share_max: whole('adv_share_max_count'),
  })
  set(Data.adventureMapData, {
    refreshGoldCost: value('adv_modify_fightLineupCost_gold'),
    refreshUsCost: value('adv_modify_fightLineupCost_uc'),
    loopReward: value('adv_stageLoopReward'),
  })
  set(Data.adventureMapPointTempData, { protectedBase: whole('adv_lineupSProtectTime') })
  // Assigned directly, so a missing constant empties the props instead of keeping earlier ones.
  Data.adventureMapPointTempData.props = value('adv_prop') ?? {}

  set(Data.limitTimeData, {
    rewards: value(`newPlayerLimitTimeReward_giftBag_${edition}`),
    validTime: value(`newPlayerLimitTimeReward_time_${edition}`),
    allTime: value('newPlayerLimitTimeReward_count'),
  })
  set(Data.heroGroupState, { prop: value('cardGroup_prop') })

  set(Data.winBox, {
    boxUnlockAllTime: value('winBox_unlockTime'),
    boxUnlockIntervalCost: value('winBox_unlockMoney'),
    boxUnlockMoneyType: value('winBox_unlockMoneyType'),
    boxCountIntervalTime: value('winBox_everyHowTimeReduceMoney'),
  })

  // "2|30" gives type 2 and cost 30; a part that isn't there is undefined and leaves its field
  // alone.
  const [blessType, blessCost] = price('universalCoupon_randomBless_cost')
  const [cardType, cardCost] = price('universalCoupon_randomCard_cost')
  const [runeType, runeCost] = price('universalCoupon_randomRune_cost')
  set(Data.us, {
    getNumber: whole('universalCoupon_daily_receiveHow'),
    getAllTime: whole('universalCoupon_daily_receiveCount'),
    vipGetNumber: whole('universalCoupon_daily_specailRight_receiveHow'),
    vipGetAllTime: whole('universalCoupon_daily_specailRight_receiveCount'),
    buy_bless_type: blessType,
    buy_bless_cost: blessCost,
    buy_card_type: cardType,
    buy_card_cost: cardCost,
    buy_rune_type: runeType,
    buy_rune_cost: runeCost,
  })
}
