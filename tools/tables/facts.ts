import type { ConfigFile } from '../../src/data/configFile'
import { heroFiles } from '../../src/rules/heroSkeletons'
import { SKINS } from '../figures/traits'

/**
 * What `check.ts` has to know about single columns, which are written as "table.column". Settings and texts have columns,
 * too: "constants.adv_prop", "cn.TIPUTILS_GMCG". Everything else the check sees by comparing a row with the others.
 */

export type Cell = string | number | object
export type Row = Record<string, Cell>

/** How a value is written, and how the check asks for it. */
type Setting = [form: RegExp, wanted: string]

/** The column that tells rows apart, where it isn't the first one. */
export const KEYS: Record<string, string> = { excel_rank_dailyReward: 'rewardID' }

/** Tables that share no id, since one cell may name a row of any of them. */
export const ONE_CELL = [
  'excel_battleCard211114',
  'excel_rune',
  'excel_equipment',
  'excel_adv_bless',
  'excel_adv_demon',
]

/** Columns that hold a number in some rows, and a list of them as a text in others. */
export const MIXED = /^(cardKeyWord|basePoint|triggerReqCoe|(base|trigger)Effect(Count|Target)|effect)$/

/** Columns that hold prices in some rows, and words in others. */
export const PRICE_OR_WORDS = /^heroPrice$/

/** Columns whose cells may be empty. */
export const OPTIONAL =
  /^(attribute|\w+BuffDes|clue\d|effect\d|equipBuff|equipBelong|icon|runeCut|skillBuff|taskExtraReward)$/

/** Tables whose ids are counted. */
export const COUNTED = [
  'excel_level',
  'excel_adv_lv',
  'excel_adv_stageConfig',
  'excel_pvpReward220501',
  'excel_money210914',
]

/**
 * Tables in which several rows are the levels of one thing: how many there are, the columns in which they are the same, and
 * rows without levels. The last digit of their ids is the level.
 */
export const LEVELS: Record<string, { count?: number; same: RegExp; isPlain?: (row: Row) => boolean }> = {
  excel_hero: { count: 5, same: /^(typeClass|race|duty|hero(?!ID)\w+)$/ },
  excel_rune: { count: 3, same: /^(runeName|runeBelong)$/ },
  excel_heroLvBuff: { count: 4, same: /^needClass$/ },
  excel_heroskill: {
    same: /^(?!skillID|skillEffect)/,
    // common attacks, and what runes and bonds do
    isPlain: ({ skillID }) => +skillID % 10 === 1 || +skillID > 60_000,
  },
}

/** Columns that are the same for all things at one level. */
export const BY_LEVEL = /^UpLvNum$/

/** Columns that grow from level to level. */
export const GROWING = /^(level|hp|atk|runeLv|nextLevel)$/

/** Columns that hold what somebody gets for a thing, and what it costs. */
export const SOLD: [worth: string, cost: string][] = [
  ['excel_props.sale', 'excel_props.price'],
  ['excel_equipment.sold', 'excel_equipment.price'],
  ['constants.talentCard_destory_getReward', 'constants.talentCard_make_cost'],
]

/** Columns that repeat what the item of the same id says. */
export const REPEATED: [column: string, of: string][] = ['excel_shop', 'excel_shopHonor'].flatMap(
  (shop): [string, string][] => [
    [`${shop}.price`, 'price'],
    [`${shop}.itemType`, 'type'],
  ],
)

/** Columns of which no two rows may hold the same: one of the items would bring something else than it says. */
export const UNIQUE = ['excel_props.effect hero', 'excel_props.effect skin', 'excel_props.effect blessing']

/** Columns that hold the sum of another one in all rows before. */
export const SUMS: [table: string, sum: string, part: string][] = [
  ['excel_adv_lv', 'sumLvExp', 'lvExp'],
  ['excel_pvpReward220501', 'totalCup', 'cupCost'],
]

/** Columns with the first and the last second of something that goes on in the next row. */
export const TIMES: [table: string, start: string, end: string][] = [['excel_season_time', 'seasonStart', 'seasonEnd']]

export const listOf = (cell: Cell): Cell[] => (typeof cell === 'object' ? Object.values(cell) : `${cell}`.split('|'))
const only = (applies: boolean, cell: Cell) => (applies ? [cell] : [])
const textsIn = (cell: Cell | null): string[] =>
  typeof cell === 'string' ? [cell] : typeof cell === 'number' ? [] : Object.values(cell ?? {}).flatMap(textsIn)

/**
 * Columns that are read in a way of their own, or in some rows only. What stands behind the column's name tells its uses
 * apart.
 */
export const READERS: Record<string, (row: Row) => Cell[]> = {
  'excel_hero.heroID line': row => only(row.level === 1, row.heroID),
  'excel_hero.heroAccess starters': row => only(row.level === 1 && row.heroAccess === 1, row.heroID),
  'excel_hero.heroPrice prices': row => (row.heroAccess === 2 ? `${row.heroPrice}`.split('；') : []),
  'excel_hero.heroPrice words': row => only(row.heroAccess !== 2, row.heroPrice),
  'excel_hero.heroType words': row => `${row.heroType}`.split('；'),
  'excel_battleCard211114.cardReq keywords': row => `${row.cardReq}`.match(/@[^@\n]+@/g) ?? [],
  'excel_rune.id line': row => only(row.runeLv === 1, row.id),
  'excel_level.useIcon tier': row => [`${row.useIcon}`.split('_')[0]],
  // with stars and without, at the first of the five levels of a tier
  'excel_level.levelID rewards': ({ levelID }) =>
    +levelID % 5 === 1 ? [0, 100].map(id => id + (+levelID + 4) / 5) : [],
  'excel_adv_bossConfig.bossIcon tier': row => [`${row.bossIcon}`.split('_')[0]],
  'excel_equipment.equipReq gains': row => only(![2, 3, 4].includes(row.equipType as number), row.equipReq),
  'excel_equipment.equipBelong recipe': row => [row.equipBelong],
  'excel_aKeyBuyEquipRule.SelectEquip recipes': row => [1, 2, 3, 4].map(place => row[`SelectEquip${place}`]),
  'excel_skin.skinID skins': row => listOf(row.skinID).map(skin => `${row.heroID}|${skin}`),
  'excel_skin.cost prices': row => listOf(row.cost).map(cost => `${cost}`.replace('_', '|')),
  'excel_skin.cost skins': row =>
    listOf(row.skinID).map((skin, i) => `${row.heroID}|${skin} for ${`${listOf(row.cost)[i]}`.replace('_', '|')}`),
  'excel_props.price skins': row => only(row.type === 5, `${row.effect} for ${row.price}`),
  'excel_props.effect hero': row => only(row.type === 3, row.effect),
  'excel_props.effect heroes': row => (row.type === 3 || row.type === 9 ? listOf(row.effect) : []),
  'excel_props.effect draw': row => only(row.type === 1 || row.type === 4, row.effect),
  'excel_props.effect skin': row => only(row.type === 5, row.effect),
  'excel_props.effect blessing': row => only(row.type === 10, row.effect),
  'excel_props.effect money': row => only(row.type === 2, row.effect),
  // a hero shows his head
  'excel_props.icon item': row => only(row.type !== 10 && !(row.type === 3 && !row.icon), row.icon),
  'excel_props.icon blessing': row => only(row.type === 10, row.icon),
  // goods for real money have their price in the store, and packs may be free
  'excel_shop.price goods': row => only(row.class !== 6 && !(row.class === 1 && row.price === '3|0'), row.price),
  'constants.value amounts': textsIn,
}

const codeOf = (row: Row) => Math.floor(+row.heroID / 10) - 10_000
const defaultCards = (row: Row) => [1, 2, 3, 4].map(number => codeOf(row) * 10 + number).join('|')

/** Cells that follow from the id of their row. */
export const FOLLOWING: Record<string, (row: Row) => Cell> = {
  'excel_hero.race': row => 50 + Math.floor(codeOf(row) / 1000),
  'excel_hero.level': row => +row.heroID % 10,
  'excel_hero.skill': row => `${codeOf(row)}1|${codeOf(row)}${(+row.heroID % 10) + 1}`,
  'excel_talentCard.baseCardID': defaultCards,
  'excel_talentCard.selectPvpCard': defaultCards,
  'excel_rune.runeLv': row => +row.id % 10,
  // race, sign and level
  'excel_rune.runeIcon': ({ id, runeIcon }) =>
    `${50 + Math.floor(+id / 100_000)}_${`${runeIcon}`.split('_')[1]}_${+id % 10}`,
  'excel_rune.runeAdv': row => (+row.id % 10 === 1 ? '0' : `${+row.id - 1}`),
}

/** Amounts of attribute gains such as 1|1|70_4|2|0.12, or the count behind an id. */
const amountsIn = (...cells: Cell[]) =>
  cells.flatMap(cell => (cell ? `${cell}`.split('_') : [])).map(gain => Number(gain.split('|').at(-1)))

/** How often a task is to be done; "once" may go without saying. */
const toDoIn = ({ taskNumber }: Row, text: Cell) => (taskNumber === 1 && !/\d/.test(`${text}`) ? [] : [+taskNumber])

/** Texts in which players read numbers of the same row. */
export const SAID: Record<string, (row: Row) => number[]> = {
  'excel_equipment.equipReq': row => amountsIn(row.attribute),
  'excel_rune.runeIntroduction': row => amountsIn(row.runeVale, row.runeCut),
  'excel_heroLvBuff.buffDescribe1': row => amountsIn(row.effect1, row.effect2),
  'excel_adv_train.trainReq': row => amountsIn(row.attribute),
  'excel_props.itemDescribe': row => (row.type === 2 ? amountsIn(row.effect) : []),
  'excel_task210925.taskName': row => toDoIn(row, row.taskName),
  'excel_task210925.taskDescribe': row => toDoIn(row, row.taskDescribe),
  'excel_task210925.taskRewardDescribe': row => amountsIn(row.rewardPropNumber),
  'excel_invite220106.introduction': row => amountsIn(row.staffNum),
}

/** Columns that hold an id and how many of it; "0" stands for nothing. */
const AMOUNTS = [
  'excel_pvpReward220501.reward1',
  'excel_pvpReward220501.reward2',
  'excel_task210925.taskExtraReward',
  'excel_invite220106.coins',
  'excel_money210914.item_0',
  'excel_money210914.item_1',
  'excel_props.price',
  'excel_props.sale',
]

/** The same where nothing would be a gift, or an empty bag. */
const PRICES = [
  'excel_hero.heroPrice prices',
  'excel_skin.cost prices',
  'excel_shop.price goods',
  'excel_shopHonor.price',
  'excel_props.effect money',
  'constants.value amounts',
]

export const WITH_COUNT = new Set([...AMOUNTS, ...PRICES])

/** How the cells of some columns are written. */
export const FORMS: [form: RegExp, columns: string[]][] = [
  [/^(0|\d+\|\d+)?$/, AMOUNTS],
  [/^\d+\|[1-9]\d*$/, PRICES],
  [
    /^(?!0$)\d/,
    [
      ...['hp', 'atk', 'speed'].map(column => `excel_hero.${column}`),
      ...['excel_props.pack', 'excel_task210925.taskNumber', 'excel_task210925.rewardPropNumber'],
      ...['excel_pvpReward220501.cupCost', 'excel_invite220106.staffNum', 'excel_equipment.price'],
    ],
  ],
  [/^(?!0$)\d(\.\d+)?$/, ['atkSpeed', 'shot', 'atkCount'].map(column => `excel_hero.${column}`)],
  // where a hero comes from who isn't for sale
  [/^(0|[^\d|]+)$/, ['excel_hero.heroPrice words']],
  // chances
  [/^(0(\.\d+)?|1)$/, ['excel_hero.hi', 'excel_hero.dog', 'excel_hero.critical', 'excel_hero.str']],
  // kind and size of a draw
  [/^[1-4]\|[1-9]\d*(\|\d+)?$/, ['excel_props.effect draw']],
  [/^[1-6]$/, ['excel_props.quality']],
  [/^[12]$/, ['excel_battleCard211114.typeEn']],
  [/^[1-3]$/, ['excel_battleCard211114.cardLv']],
  [/^[1238]$/, ['excel_heroskill.cdType']],
  [/^[1-8]$/, ['excel_equipment.equipType']],
  // the first keyword chooses the frame, and each card counts as one of these three
  [/^[124](\|[1-4])*$/, ['excel_battleCard211114.cardKeyWord']],
  [/^\d+(\|\d+){4}$/, ['excel_adv_bossConfig.heroTeam']],
  // attribute, way of counting and amount
  [
    /^((^|_)\d+\|[12]\|-?\d+(\.\d+)?)*$/,
    ['excel_equipment.attribute', 'excel_adv_train.attribute', 'excel_rune.runeVale', 'excel_rune.runeCut'],
  ],
  // keywords stand between two marks
  [/^[^@]*(@[^@]+@[^@]*)*$/, ['excel_battleCard211114.cardReq']],
  [/^([^@pm]|@(p1|m1|m2)@)*$/, ['excel_heroskill.skillDescribe']],
  [/^\d\|[\d.]+\|[\d.]+$/, ['excel_heroskill.skillEffect']],
  [/^\d{4}-\d\d-\d\d_\d\d:\d\d:\d\d$/, ['excel_season_time.seasonStart', 'excel_season_time.seasonEnd']],
  // the zones of the shop
  [/^[1-46]$/, ['excel_shop.class']],
  [/^\d+(\|\d+)*$/, ['buyCardCost', 'sellCardCost', 'buyRuneCost'].map(column => `excel_adv_buySellConfig.${column}`)],
  // a sign and a text for each gain
  [/^(\{\d+\}[^；{}]+(；|$))+$/, ['excel_equipment.equipReq gains']],
  // texts with a gap
  [/\{0\}/, ['FREE', 'FREE_LEFT', 'ALL', 'SEEN'].map(name => `cn.TIPUTILS_VIDEO_${name}`)],
  // headlines say of whom they speak
  [/XX/, ['excel_event_head.content']],
]

const HERO = 'excel_hero'
const CARD = 'excel_battleCard211114'
const SKILL = 'excel_heroskill'
const ITEM = 'excel_props'
const BOND = 'excel_heroLvBuff.needClass'
const STARTERS = 'constants.cardGroup_defaultInitHero'
const SKELETONS = 'src/rules/heroSkeletons.ts'
const OUTFITS = 'tools/figures/traits.ts'

/** Ids that are known beside the rows of a table. */
export const BESIDE: Record<string, string[]> = {
  // the currencies
  [ITEM]: '1 2 3 4 5 6 7 8'.split(' '),
  [OUTFITS]: Object.keys(SKINS),
  [SKELETONS]: Object.entries(heroFiles).flatMap(([line, files]) =>
    Object.keys(files ?? {}).map(file => `${line}1${file.replace('res_0', '').replace('res_', '|')}`),
  ),
}

/** Where the ids of a column have to stand: in the column by which a table knows its rows, or in the one named. */
export const IDS: [column: string, ...where: string[]][] = [
  ['excel_hero.heroID line', 'excel_talentCard', 'excel_rune_belong', 'excel_aKeyBuyEquipRule', SKELETONS],
  ['excel_hero.heroAccess starters', STARTERS],
  ['excel_hero.race', BOND],
  ['excel_hero.duty', BOND],
  ['excel_hero.skill', SKILL],
  ['excel_heroskill.skillBuff', 'excel_heroskillbuff'],
  ['excel_heroLvBuff.effect3', SKILL],
  ['excel_heroLvBuff.effect4', SKILL],
  ['excel_talentCard.heroID', HERO],
  ['excel_talentCard.heroCardID', CARD],
  ['excel_talentCard.baseCardID', 'excel_talentCard.heroCardID'],
  ['excel_talentCard.selectPvpCard', 'excel_talentCard.heroCardID'],
  ['excel_battleCard211114.cardReq keywords', 'cardExplain'],
  ['excel_rune.id line', 'excel_rune_belong.heroRuneID'],
  ['excel_rune.runeAdv', 'excel_rune'],
  ['excel_rune.runeBelong', HERO],
  ['excel_rune.runeEffect', SKILL],
  ['excel_rune_belong.heroID', HERO],
  ['excel_rune_belong.heroRuneID', 'excel_rune'],
  ['excel_equipment.equipBuff', 'excel_heroskillbuff'],
  ['excel_equipment.equipBelong', 'excel_equipment'],
  ['excel_equipment.raceOrDuty', BOND],
  ['excel_aKeyBuyEquipRule.SelectEquip recipes', 'excel_equipment.equipBelong recipe'],
  ['excel_skin.skinID skins', SKELETONS, OUTFITS, 'excel_props.effect skin'],
  ['excel_skin.cost skins', 'excel_props.price skins'],
  ['excel_props.effect skin', 'excel_skin.skinID skins'],
  ['excel_props.effect heroes', 'excel_hero.heroID line'],
  ['excel_props.effect blessing', 'excel_adv_buff'],
  ['excel_shop.itemID', ITEM],
  ['excel_shopHonor.itemID', ITEM],
  ['excel_season_time.seasonReward', ITEM],
  ['excel_task210925.rewardPropID', ITEM],
  ['excel_invite220106.itemID', ITEM],
  ['excel_adv_bless.blessID', 'excel_adv_buff', ITEM],
  ['excel_adv_demon.demonID', 'excel_adv_buff', ITEM],
  ['excel_adv_bossConfig.heroTeam', HERO],
  ['excel_adv_train.trainBelong', BOND],
  [STARTERS, 'excel_hero.heroAccess starters'],
  ['excel_level.levelID rewards', 'excel_adv_settleReward'],
  ['constants.newPlayerLimitTimeReward_giftBag_cn', ITEM],
  ['constants.newPlayerLimitTimeReward_giftBag_tc', ITEM],
  ...[...WITH_COUNT].map((column): [string, string] => [column, ITEM]),
]

/** What it means that one of these ids is missing. */
export const MISSING: Record<string, (id: string) => string> = {
  'excel_hero.heroAccess starters': () => `comes with the account (heroAccess 1), but isn't among ${STARTERS}`,
  [STARTERS]: id => `names ${id}, but no hero with this id comes with the account (heroAccess 1)`,
  'excel_level.levelID rewards': id => `begins a tier whose reward ${id} is missing in excel_adv_settleReward`,
}

const SWITCH: Setting = [/^(true|false)$/, 'true or false without quotes']
const ZERO_OR_ONE: Setting = [/^[01]$/, '0 or 1 without quotes']
const SOCKET: Setting = [/^"wss?:\/\//, 'an address that begins with "ws://" or "wss://"']
/** May be empty. */
const ADDRESS: Setting = [/^"/, 'an address']

/** What the settings of a deployment hold. */
export const SETTINGS: Record<keyof ConfigFile, Setting> = {
  ...{ socket: SOCKET, socket_app: SOCKET, socket_examine_app: SOCKET, socket_version: SOCKET },
  ...{ localSocket: ADDRESS, updateNoticeUrl: ADDRESS },
  ...{ allowVideo: SWITCH, allowResultBanner: SWITCH, videoFailGetReward: SWITCH, bannerAdCloseDestroy: SWITCH },
  ...{ appVideoExamine: SWITCH, resultLianDongBanner: SWITCH },
  ...{ healthyAbility: ZERO_OR_ONE, xyAbility: ZERO_OR_ONE, giftCodeAbility: ZERO_OR_ONE },
  defaultLanguageCode: ZERO_OR_ONE,
}

/** The drawings of the pictures that a column names. */
export const PICTURES: Record<string, string> = {
  'excel_hero.heroType words': 'common/{speciality}.png',
  'excel_heroskill.skillIcon': 'hero_skill_icon/{skill}.png',
  'excel_battleCard211114.cardIcon': 'fight_equip/{card}.png',
  'excel_battleCard211114.baseBuffIcon': 'fight_equip/{card}.png',
  'excel_battleCard211114.triggerBuffIcon': 'fight_equip/{card}.png',
  'excel_equipment.equipIcon': 'equipIcon/{equipment}.png',
  'excel_rune.runeIcon': 'runeIcon/{rune}.png',
  'excel_adv_bless.blessIcon': 'adventure_bless_icon/{blessing}.png',
  'excel_adv_demon.demonIcon': 'adventure_bless_icon/{blessing}.png',
  'excel_props.icon item': 'prop_icon/{item}.png',
  'excel_props.icon blessing': 'adventure_bless_icon/{blessing}.png',
  'excel_level.useIcon tier': 'rank_icon/{tier}.png',
  'excel_adv_bossConfig.bossIcon tier': 'rank_icon/{tier}.png',
}
