import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { traditional } from '../traditional'
import { readTables } from '.'

type Row = Record<string, number | string>

const tables = readTables() as Record<string, Row[]>

const CURRENCIES = Array.from({ length: 8 }, (_, i) => String(i + 1))
const NONE = ['', '0']

const column = (table: string, name: string) => tables[table].map(row => String(row[name]))
const items = [...CURRENCIES, ...column('excel_props', 'itemID')]
const heroes = column('excel_hero', 'heroID')
const cards = column('excel_battleCard211114', 'cardID')
const skills = column('excel_heroskill', 'skillID')
const runes = column('excel_rune', 'id')
const equipment = column('excel_equipment', 'equipID')
const recipes = column('excel_equipment', 'equipBelong')
const buffs = column('excel_adv_buff', 'buffID')

const all = (cell: string) => cell.split('|')
const first = (cell: string) => [cell.split('|')[0]]
const whole = (cell: string) => [cell]

/** Columns whose cells name rows of another table, how to read their ids, and the ids that exist. */
it.each<[string, string, (cell: string) => string[], string[]]>([
  ['excel_hero', 'skill', all, skills],
  ['excel_heroskill', 'skillBuff', all, column('excel_heroskillbuff', 'skillID')],
  ['excel_talentCard', 'heroCardID', all, cards],
  ['excel_talentCard', 'baseCardID', all, cards],
  ['excel_talentCard', 'selectPvpCard', all, cards],
  ['excel_rune_belong', 'heroRuneID', all, runes],
  ['excel_rune', 'runeAdv', whole, runes],
  ['excel_rune', 'runeBelong', whole, heroes],
  ['excel_equipment', 'equipBelong', all, equipment],
  ['excel_aKeyBuyEquipRule', 'SelectEquip1', whole, recipes],
  ['excel_aKeyBuyEquipRule', 'SelectEquip4', whole, recipes],
  ['excel_skin', 'heroID', whole, heroes],
  ['excel_adv_bossConfig', 'heroTeam', all, heroes],
  ['excel_adv_bless', 'blessID', whole, buffs],
  ['excel_adv_demon', 'demonID', whole, buffs],
  ['excel_shop', 'itemID', whole, items],
  ['excel_shop', 'price', first, items],
  ['excel_shopHonor', 'itemID', whole, items],
  ['excel_pvpReward220501', 'reward1', first, items],
  ['excel_pvpReward220501', 'reward2', first, items],
  ['excel_task210925', 'rewardPropID', whole, items],
])('every id in %s.%s exists', (table, name, ids, known) => {
  const unknown = column(table, name)
    .filter(cell => !NONE.includes(cell))
    .flatMap(ids)
    .filter(id => !known.includes(id))
  expect(unknown).toEqual([])
})

it('every keyword of the cards is explained', () => {
  const file = join(import.meta.dirname, '../../assets/texts/cardExplain.json')
  const { group } = JSON.parse(readFileSync(file, 'utf8')) as { group: { keyWords: string }[] }
  const explained = new Set(group.map(({ keyWords }) => keyWords))
  const used =
    column('excel_battleCard211114', 'cardReq')
      .join('\n')
      .match(/@[^@\n]+@/g) ?? []
  expect(used.length).toBeGreaterThan(100)
  expect(used.filter(word => !explained.has(word))).toEqual([])
})

it.each([
  ['请登录账号，查看“信息”', '請登入帳號，查看「資訊」'],
  ['点赞次数不足，云雾散去后继续', '按讚次數不足，雲霧散去後繼續'],
  ['我们会记录故障。记录里有25%几率遇到孢子云', '我們會記錄故障。紀錄裡有25%機率遇到孢子雲'],
  ['按攻略并成功通关，回复15点生命', '按攻略並成功通關，回復15點生命'],
])('the words of %s are those usual in traditional Chinese', (simplified, said) => {
  expect(traditional(simplified)).toBe(said)
})
