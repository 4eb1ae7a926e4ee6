import itemRows from '../../assets/tables/excel_props.json'
import { gain } from '../../practice/account/holdings'
import { amountOf, textOf } from '../../practice/amounts'
import { gloryRoad, gloryShop, invitations, shop, tasks } from '../../practice/world'
import { unpack } from './chores'
import { Table } from './Table'
import { wealthOf } from './wealth'

/** Most packs hold something new only now and then. */
const DRAWS = 60

/** Whether a thing never brings a new player anything, however often it is opened. */
function isEmpty(thing: string) {
  for (let seed = 0; seed < DRAWS; seed++) {
    const table = new Table(seed)
    const before = wealthOf(table.account)
    gain(table.account, amountOf(thing))
    unpack(table)
    if (wealthOf(table.account) > before) return false
  }
  return true
}

const onSale = [...shop, ...gloryShop].map(({ id }) => textOf({ id, count: 1 }))
const given = [
  ...gloryRoad.flatMap(({ reward, privilegeReward }) => [reward, privilegeReward]),
  ...[...tasks.values(), ...invitations.values()].map(({ reward }) => textOf(reward)),
]

const nameOf = (thing: string) => itemRows.find(({ itemID }) => itemID === amountOf(thing).id)?.itemName ?? thing

/** What is sold or given though nobody gains anything by it. */
export const emptyThings = () =>
  [...new Set([...onSale, ...given])].filter(thing => thing !== '0' && isEmpty(thing)).map(nameOf)
