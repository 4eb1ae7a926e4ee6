import { heroFiles } from '../../src/rules/heroSkeletons'

/**
 * What `check.ts` has to know about single columns, which are written as "table.column"; "constants" are the settings
 * in constants.json. Everything else it sees by comparing a row with the others of its table.
 */

export type Cell = string | number | object
export type Row = Record<string, Cell>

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

/** Tables whose ids count from 1. */
export const COUNTED = ['excel_level', 'excel_adv_lv', 'excel_adv_stageConfig', 'excel_pvpReward220501']

/** Tables in which several rows are the levels of one thing: the last digit of their ids counts from 1. */
export const LEVELS: Record<string, number> = { excel_hero: 5, excel_rune: 3 }

/** Columns that are the same at all levels. */
export const SAME = /^(heroName|heroDescribe|typeClass|race|duty|heroAccess|heroPrice|heroType|runeName|runeBelong)$/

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

/** Parts of a row that are no column by themselves, such as a hero together with his skin. */
export const PARTS: Record<string, (row: Row) => Cell[]> = {
  'excel_hero.line': row => only(row.level === 1, row.heroID),
  'excel_hero.prices': row => (row.heroAccess === 2 ? `${row.heroPrice}`.split('；') : []),
  'excel_hero.strengths': row => `${row.heroType}`.split('；'),
  'excel_battleCard211114.keywords': row => `${row.cardReq}`.match(/@[^@\n]+@/g) ?? [],
  'excel_rune.line': row => only(row.runeLv === 1, row.id),
  'excel_level.tier': row => [`${row.useIcon}`.split('_')[0]],
  'excel_adv_bossConfig.tier': row => [`${row.bossIcon}`.split('_')[0]],
  'excel_equipment.recipe': row => [row.equipBelong],
  'excel_aKeyBuyEquipRule.recipes': row => [1, 2, 3, 4].map(place => row[`SelectEquip${place}`]),
  'excel_skin.skins': row => listOf(row.skinID).map(skin => `${row.heroID}|${skin}`),
  'excel_skin.prices': row => listOf(row.cost).map(cost => `${cost}`.replace('_', '|')),
  'excel_props.heroes': row => (row.type === 3 || row.type === 9 ? listOf(row.effect) : []),
  'excel_props.skin': row => only(row.type === 5, row.effect),
  'excel_props.blessing': row => only(row.type === 10, row.effect),
  'excel_props.money': row => only(row.type === 2, row.effect),
  // a hero shows his head
  'excel_props.picture': row => only(row.type !== 10 && !(row.type === 3 && !row.icon), row.icon),
  'excel_props.blessingPicture': row => only(row.type === 10, row.icon),
  // goods for real money have their price in the store, and packs may be free
  'excel_shop.goods': row => only(row.class !== 6 && !(row.class === 1 && row.price === '3|0'), row.price),
  'constants.amounts': textsIn,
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
  'excel_hero.prices',
  'excel_skin.prices',
  'excel_shop.goods',
  'excel_shopHonor.price',
  'excel_props.money',
  'constants.amounts',
]

export const WITH_COUNT = new Set([...AMOUNTS, ...PRICES])

/** How the cells of some columns are written. */
export const FORMS: [form: RegExp, columns: string[]][] = [
  [/^(0|\d+\|\d+)?$/, AMOUNTS],
  [/^\d+\|[1-9]\d*$/, PRICES],
  [/^(?!0$)\d/, ['hp', 'atk', 'atkSpeed', 'shot', 'atkCount', 'speed'].map(column => `excel_hero.${column}`)],
  [/^\d+\|\d+$/, ['excel_hero.skill']],
  [/^\d+(\|\d+){3}$/, ['excel_talentCard.baseCardID', 'excel_talentCard.selectPvpCard']],
  [/^\d+(\|\d+){4}$/, ['excel_adv_bossConfig.heroTeam']],
  // attribute, way of counting and amount
  [
    /^((^|_)\d+\|[12]\|-?\d+(\.\d+)?)*$/,
    ['excel_equipment.attribute', 'excel_adv_train.attribute', 'excel_rune.runeVale', 'excel_rune.runeCut'],
  ],
  [/^([^@]|@(p1|m1|m2)@)*$/, ['excel_heroskill.skillDescribe']],
  [/^\d\|[\d.]+\|[\d.]+$/, ['excel_heroskill.skillEffect']],
  [/^\d{4}-\d\d-\d\d_\d\d:\d\d:\d\d$/, ['excel_season_time.seasonStart', 'excel_season_time.seasonEnd']],
  // the zones of the shop
  [/^[1-46]$/, ['excel_shop.class']],
  // headlines say of whom they speak
  [/XX/, ['excel_event_head.content']],
]

const HERO = 'excel_hero'
const CARD = 'excel_battleCard211114'
const SKILL = 'excel_heroskill'
const ITEM = 'excel_props'
const BOND = 'excel_heroLvBuff.needClass'
const SKELETONS = 'src/rules/heroSkeletons.ts'

/** Ids that are known beside the rows of a table. */
export const BESIDE: Record<string, string[]> = {
  // the currencies
  [ITEM]: '1 2 3 4 5 6 7 8'.split(' '),
  [SKELETONS]: Object.entries(heroFiles).flatMap(([line, files]) =>
    Object.keys(files ?? {}).map(file => `${line}1${file.replace('res_0', '').replace('res_', '|')}`),
  ),
}

/** Where the ids of a column have to stand: in the column by which a table knows its rows, or in the one named. */
export const IDS: [column: string, ...where: string[]][] = [
  ['excel_hero.line', 'excel_talentCard', 'excel_rune_belong', 'excel_aKeyBuyEquipRule', SKELETONS],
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
  ['excel_battleCard211114.keywords', 'cardExplain'],
  ['excel_rune.line', 'excel_rune_belong.heroRuneID'],
  ['excel_rune.runeAdv', 'excel_rune'],
  ['excel_rune.runeBelong', HERO],
  ['excel_rune.runeEffect', SKILL],
  ['excel_rune_belong.heroID', HERO],
  ['excel_rune_belong.heroRuneID', 'excel_rune'],
  ['excel_equipment.equipBuff', 'excel_heroskillbuff'],
  ['excel_equipment.equipBelong', 'excel_equipment'],
  ['excel_equipment.raceOrDuty', BOND],
  ['excel_aKeyBuyEquipRule.recipes', 'excel_equipment.recipe'],
  ['excel_skin.skins', SKELETONS, 'excel_props.skin'],
  ['excel_props.skin', 'excel_skin.skins'],
  ['excel_props.heroes', HERO],
  ['excel_props.blessing', 'excel_adv_buff'],
  ['excel_shop.itemID', ITEM],
  ['excel_shopHonor.itemID', ITEM],
  ['excel_season_time.seasonReward', ITEM],
  ['excel_task210925.rewardPropID', ITEM],
  ['excel_invite220106.itemID', ITEM],
  ['excel_adv_bless.blessID', 'excel_adv_buff', ITEM],
  ['excel_adv_demon.demonID', 'excel_adv_buff', ITEM],
  ['excel_adv_bossConfig.heroTeam', HERO],
  ['excel_adv_train.trainBelong', BOND],
  ['constants.cardGroup_defaultInitHero', HERO],
  ['constants.newPlayerLimitTimeReward_giftBag_cn', ITEM],
  ['constants.newPlayerLimitTimeReward_giftBag_tc', ITEM],
  ...[...WITH_COUNT].map((column): [string, string] => [column, ITEM]),
]

/** The drawings of the pictures that a column names. */
export const PICTURES: Record<string, string> = {
  'excel_hero.strengths': 'common/{speciality}.png',
  'excel_heroskill.skillIcon': 'hero_skill_icon/{skill}.png',
  'excel_battleCard211114.cardIcon': 'fight_equip/{card}.png',
  'excel_battleCard211114.baseBuffIcon': 'fight_equip/{card}.png',
  'excel_battleCard211114.triggerBuffIcon': 'fight_equip/{card}.png',
  'excel_equipment.equipIcon': 'equipIcon/{equipment}.png',
  'excel_rune.runeIcon': 'runeIcon/{rune}.png',
  'excel_adv_bless.blessIcon': 'adventure_bless_icon/{blessing}.png',
  'excel_adv_demon.demonIcon': 'adventure_bless_icon/{blessing}.png',
  'excel_props.picture': 'prop_icon/{item}.png',
  'excel_props.blessingPicture': 'adventure_bless_icon/{blessing}.png',
  'excel_level.tier': 'rank_icon/{tier}.png',
  'excel_adv_bossConfig.tier': 'rank_icon/{tier}.png',
}
