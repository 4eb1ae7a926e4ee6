import { gloryRoad, ItemType, items } from '../../practice/world'
import type { Table } from './Table'

const [PLAIN, PRIVILEGE] = [1, 2]
const FREE_PACK = 100300

/** Takes everything that waits for the player in the lobby, and opens, uses or sells what lies in his bag. */
export function collect(table: Table) {
  const { account } = table
  table.ask(2383, { rewardId: account.loginDays + 1 })
  table.ask(2081, { goodsId: FREE_PACK, video: 0 })
  for (const { id: taskId } of account.tasks) table.ask(2510, { taskId, doubled: 0, videoType: 0 })
  for (const { position: slot } of [...account.winBoxes]) table.ask(6303, { slot })
  table.ask(2343, {
    rewards: gloryRoad.flatMap(({ id: rewardId }) => [PLAIN, PRIVILEGE].map(kind => ({ rewardId, kind }))),
  })
  table.ask(2742, { mails: account.mails.map(({ id }) => id) })
  unpack(table)
}

/** Opens, uses or sells everything in the bag, as far as that is possible. */
export function unpack(table: Table) {
  for (const [itemId, count] of [...table.account.bag]) {
    const type = items.get(itemId)?.type
    for (let piece = 0; piece < count; piece++) {
      if (type === ItemType.box || type === ItemType.heroBox) table.ask(2040, { itemId })
      else if (type === ItemType.money) table.ask(2041, { itemId })
    }
    table.ask(2073, { itemId, count })
  }
}
