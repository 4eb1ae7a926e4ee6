import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { BlessRow, DemonRow } from '../../data/rows'

/** What is shown of a blessing or a pact. */
export interface Blessing {
  name: string
  /** Path of its picture. */
  icon: string
  what: string
  /** Its row of the tables; missing when they lack the id. */
  row?: BlessRow | DemonRow
}

const iconOf = (name: string) => `adventure_bless_icon/${name}.png`

export function blessingOf(id: Id): Blessing {
  const { excal_bless, excal_demon } = Data.adventureUtils
  const bless = excal_bless[id]
  if (bless) return { name: bless.blessName, icon: iconOf(bless.blessIcon), what: bless.blessReq, row: bless }
  const pact = excal_demon[id]
  if (pact) return { name: pact.demonName, icon: iconOf(pact.demonIcon), what: pact.demonReq, row: pact }
  return { name: '', icon: iconOf('None'), what: '' }
}
