/*
 * Damages one row, setting or whole file of the sources in memory and expects checkTables to
 * answer with exactly one fault at the right place. A case takes the texts from readSources,
 * changes one of them, puts it back under its file name and hands the whole object on. Two tests
 * stand apart: one leaves a foreign file in the folder of the tables, the other compares the words
 * that the converter gives.
 */
import { rmSync, writeFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { traditional } from '../traditional'
import { readTables } from '.'
import { checkTables, readSources } from './check'

type Id = number | string

/** Place of the last line with the row, setting or text. */
const findRow = (lines: string[], id: Id) =>
  lines.findLastIndex(line => new RegExp(`^\\s*({"\\w+": ?)?"?${id}\\b`).test(line))

/**
 * A damage gets the text of one line and returns the lines that take its place, so an empty list
 * removes the row.
 */
const GONE = (_row: string) => []
/**
 * The second copy is expected to be named, since findRow takes the last match.
 */
const TWICE = (row: string) => [row, row]
/**
 * Cuts off the last character, which has to be the comma. The row must therefore not be the last
 * of its file.
 */
const WITHOUT_COMMA = (row: string) => [row.slice(0, -1)]
/**
 * Turns a value like "1|300" into "300", so that only the part behind the bar is left.
 */
const WITHOUT_CURRENCY = (row: string) => [row.replace(/"\d\|\d+"/, '"300"')]
/**
 * Behind a row in the middle this makes two commas in a row, behind the last row one that nothing
 * follows. The cases below use both.
 */
const WITH_COMMA = (row: string) => [`${row},`]
/**
 * Replacing by a string stops after the first match, so just one comma is doubled.
 */
const WITH_COMMA_WITHIN = (row: string) => [row.replace(',', ',,')]
/**
 * The line can still be read as JSON; only the kind of its value is wrong.
 */
const IN_QUOTES = (row: string) => [row.replace('false', '"false"')]
/**
 * Takes the comma and space along with the number, so the list stays well formed.
 */
const WITHOUT_FIRST_HERO = (row: string) => [row.replace('110101, ', '')]
/**
 * A full-width comma separates nothing in JSON, so the row can't be read.
 */
const WITH_ODD_COMMA = (row: string) => [row.replace(',', '，')]

// An object replaces single cells, a function works on the raw line. A fault that opens with a
// file and a row in angle brackets is expected there instead of at the damage: with row 110103 of
// excel_hero gone, it is row 110101 that has 4 levels instead of 5.
it.each<[file: string, id: Id, damage: object | ((row: string) => string[]), fault: string]>([
  ['excel_talentCard', 150101, GONE, 'excel_hero.json:<150101>: 150101 lacks a row in excel_talentCard'],
  ['excel_hero', 110103, GONE, 'excel_hero.json:<110101>: 110101 has 4 levels instead of 5'],
  ['excel_level', 4, GONE, 'excel_level.json:<5>: 5 follows 3, though the rows of this table are counted'],
  ['excel_shop', 100302, TWICE, 'excel_shop.json:<100302>: 100302 has the same id as excel_shop.json:'],
  [
    'excel_equipment',
    13001,
    { equipID: 10101 },
    'excel_equipment.json:<10101>: 10101 has the same id as excel_battleCard211114.json:',
  ],
  ['cn', 'TIPUTILS_GMCG', TWICE, 'cn.json:<TIPUTILS_GMCG>: TIPUTILS_GMCG has the same id as cn.json:'],
  ['excel_shop', 100302, WITHOUT_COMMA, "excel_shop.json:<100302>: can't be read: the comma behind it is missing"],
  ['excel_shop', 100302, WITH_COMMA, "excel_shop.json:<100302>: can't be read: there is a comma too many"],
  ['excel_shop', 100302, WITH_COMMA_WITHIN, "excel_shop.json:<100302>: can't be read: there is a comma too many"],
  ['excel_shop', 100302, WITH_ODD_COMMA, "excel_shop.json:<100302>: can't be read: "],
  ['excel_battleCard211114', 10101, { enPoint: undefined }, '10101 lacks the column "enPoint"'],
  ['excel_battleCard211114', 10101, { enPiont: 3 }, '10101 has a column "enPiont", which the other rows lack'],
  ['excel_battleCard211114', 10101, { enPoint: '3' }, '10101 has numbers in quotes in "enPoint" (3), where'],
  ['excel_battleCard211114', 10101, { cardReq: '$@补排@+1' }, '10101 names @补排@ in "cardReq", but cardEx'],
  ['excel_hero', 110101, { heroName: '' }, '110101 has nothing in "heroName"'],
  ['excel_hero', 110101, { heroName: '晨路' }, '110101 has another "heroName" than its other levels'],
  ['excel_hero', 110101, { UpLvNum: 70 }, '110101 has another "UpLvNum" than the others at its level'],
  ['excel_hero', 110101, { hp: 0 }, '110101 has "0" in "hp" instead of something like'],
  ['excel_heroskill', 10106, GONE, 'excel_hero.json:<110105>: 110105 names 10106 in "skill", but excel_heroskill'],
  ['excel_hero', 110101, { skill: '10101|10103' }, '110101 has "10101|10103" in "skill" instead of "10101|10102"'],
  ['excel_hero', 110101, { atkSpeed: 1300 }, '110101 has "1300" in "atkSpeed" instead of something like'],
  ['excel_hero', 110101, { heroPrice: '1|300' }, '110101 has "1|300" in "heroPrice" instead of something'],
  ['excel_props', 104101, { effect: 110902 }, '104101 names 110902 in "effect", but excel_hero.heroID has'],
  ['excel_heroskill', 10102, { skillIcon: 'dwe' }, '10102 names the picture "dwe", which nobody draws'],
  ['excel_skin', 110201, { skinID: '1|9' }, '110201 names 110201|9 in "skinID", but src/rules/heroSk'],
  ['excel_skin', 110201, { cost: '3_1' }, '110201 names 110201|1 for 3|1 in "cost", but excel_props.price has'],
  ['excel_shop', 100302, { price: '3，560' }, '100302 has words in "price" (3，560), where the other'],
  ['excel_shop', 100302, { price: '0' }, '100302 has "0" in "price" instead of something like'],
  ['excel_shop', 100302, { class: 7 }, '100302 has "7" in "class" instead of something like'],
  ['excel_season_time', 1, { seasonReward: '107007|104999' }, '1 names 104999 in "seasonReward", but excel_props has'],
  ['excel_season_time', 1, { seasonStart: '2999-01-01_00:00:00' }, '1 ends before it begins'],
  ['excel_season_time', 2, { seasonStart: '2000-01-01_00:00:00' }, "2 doesn't begin a second after the end of the row"],
  ['excel_hero', 110102, { hp: 1 }, '110102 has no more "hp" than the level before'],
  ['excel_task210925', 101, { rewardPropNumber: 999 }, 'though it is 999'],
  [
    'constants',
    'talentCard_make_cost',
    WITHOUT_CURRENCY,
    'talentCard_make_cost has "300" in "value" instead of something like',
  ],
  ['excel_adv_lv', 2, { lvExp: 600 }, 'excel_adv_lv.json:<3>: in "sumLvExp" instead of '],
  [
    'constants',
    'cardGroup_defaultInitHero',
    WITHOUT_FIRST_HERO,
    'excel_hero.json:<110101>: 110101 comes with the account (heroAccess 1), but isn',
  ],
  ['excel_props', 104107, { effect: 110201 }, '104107 brings 110201 (in "effect"), as excel_props.json:'],
  ['excel_heroskill', 10104, { skillCD: 99 }, '10104 has another "skillCD" than its other levels'],
  ['excel_task210925', 102, { taskNumber: 999 }, 'though it is 999'],
  ['excel_shop', 100302, { price: '3|1' }, '100302 has "3|1" in "price", but excel_props.json:'],
  ['excel_equipment', 10001, { sold: 999 }, '10001 is sold for 999, more than it costs'],
  ['excel_adv_settleReward', 107, GONE, 'excel_level.json:<31>: 31 begins a tier whose reward 107 is missing'],
  ['excel_battleCard211114', 10103, { cardReq: '晨路获得x点经验' }, '10103 says "晨路获得x点经验", though it is'],
  ['excel_hero', 110201, { heroPrice: '1|1800;2|900' }, '110201 has ";" instead of "；" in "heroPrice"'],
  ['excel_talentCard', 110101, { heroCardID: '10101||10102' }, '110101 has an empty place in the list of "heroCardID"'],
  ['config', 'appVideoExamine', IN_QUOTES, 'appVideoExamine is "false" instead of true or false'],
  ['config_os', 'defaultLanguageCode', WITH_COMMA, "can't be read: the last row has no comma behind it"],
])('a mistake in %s at %s (%j) is named: %s', async (table, id, damage, fault) => {
  const file = `${table}.json`
  // The object is altered below, so a case asks for it anew.
  const sources = readSources()
  const lines = sources[file].split('\n')
  const at = findRow(lines, id)
  // The comma is cut off for parsing and put back afterwards, so a row with changed cells can't be
  // the last of its file. A replaced cell keeps its position, which lets findRow find 13001 again
  // under its new id 10101. JSON.stringify drops a cell that is undefined, and so a column goes
  // missing.
  const change = (cells: object) => `${JSON.stringify({ ...JSON.parse(lines[at].slice(0, -1)), ...cells })},`
  lines.splice(at, 1, ...(typeof damage === 'function' ? damage(lines[at]) : [change(damage)]))
  sources[file] = lines.join('\n')

  // "excel_hero.json:<110105>: ..." gives that file and row 110105; a fault without such an
  // opening falls back to the damaged file and its id.
  const [place, row = id] = /^(.+):<(.+)>/.exec(fault)?.slice(1) ?? [file]
  // Searched in the damaged text, because a removed or doubled row moves those behind it. The
  // index counts from 0, the reported line from 1.
  const line = findRow(sources[place].split('\n'), row) + 1
  const [named, ...others] = (await checkTables(sources)).faults
  // One mistake must not draw further complaints after it.
  expect(others).toEqual([])
  expect(named).toContain(`${place}:${line}: `)
  // whatever stands between them is a name, which may change
  expect(named).toContain(fault.replace(/^.+>: /, ''))
})

it.each<[file: string, change: (text: string) => string, fault: string, canBeRead: boolean]>([
  ['guide.json', () => '{\n "a": [\n  1,\n ]\n}', "guide.json:4: can't be read: there is a comma too many", false],
  ['excel_shop.json', text => JSON.stringify(JSON.parse(text), null, 2), 'each row has to stand on one line', false],
  ['config_os.json', text => text.replace('"allowVideo"', '"alowVideo"'), 'config_os.json: lacks "allowVideo"', true],
])('a mistake in the whole of %s is named once', async (file, change, fault, canBeRead) => {
  const sources = readSources()
  sources[file] = change(sources[file])
  expect(await checkTables(sources)).toEqual({ faults: [expect.stringContaining(fault)], canBeRead })
})

// The path is relative, so the tests have to run from the folder that holds assets.
it('takes no file for a table that a desktop has left beside them', ({ onTestFinished }) => {
  const left = 'assets/tables/.DS_Store'
  writeFileSync(left, '\0')
  // Registered before the check, so that the file goes even if the expectation fails.
  onTestFinished(() => rmSync(left))
  const names = [...Object.keys(readTables()), ...Object.keys(readSources())]
  expect(names.filter(name => name.includes('DS_Store'))).toEqual([])
})

// The third case has the same word twice: behind 会 it is a verb and stays 記錄, later it is a noun
// and becomes 紀錄. This works because the longer entry is tried first.
it.each([
  ['请登录账号，查看“信息”', '請登入帳號，查看「資訊」'],
  ['点赞次数不足，云雾散去后继续', '按讚次數不足，雲霧散去後繼續'],
  ['我们会记录故障。记录里有25%几率遇到孢子云', '我們會記錄故障。紀錄裡有25%機率遇到孢子雲'],
  ['按攻略并成功通关，回复15点生命', '按攻略並成功通關，回復15點生命'],
])('the words of %s are those usual in traditional Chinese', (simplified, said) => {
  expect(traditional(simplified)).toBe(said)
})
