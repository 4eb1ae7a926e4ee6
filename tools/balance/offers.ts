import itemRows from '../../assets/tables/excel_props.json'
import { gain } from '../../practice/account/holdings'
import { amountOf, textOf } from '../../practice/amounts'
import { gloryRoad, gloryShop, invitations, shop, tasks } from '../../practice/world'
import { unpack } from './chores'
import { Table } from './Table'
import { wealthOf } from './wealth'

/** What a thing brings a new player on average, in medals, once it is opened. */
function worthOf(thing: string, draws: number) {
  let worth = 0
  for (let seed = 0; seed < draws; seed++) {
    const table = new Table(seed)
    const before = wealthOf(table.account)
    gain(table.account, amountOf(thing))
    unpack(table)
    worth += wealthOf(table.account) - before
  }
  return worth / draws
}

const onSale = [...shop, ...gloryShop].map(({ id }) => textOf({ id, count: 1 }))
const given = [
  ...gloryRoad.flatMap(({ reward, privilegeReward }) => [reward, privilegeReward]),
  ...[...tasks.values(), ...invitations.values()].map(({ reward }) => textOf(reward)),
]

const nameOf = (thing: string) => itemRows.find(({ itemID }) => itemID === amountOf(thing).id)?.itemName ?? thing

/** What is sold or given though nobody gains anything by it. */
export const emptyThings = (draws: number) =>
  [...new Set([...onSale, ...given])].filter(thing => thing !== '0' && worthOf(thing, draws) <= 0).map(nameOf)
