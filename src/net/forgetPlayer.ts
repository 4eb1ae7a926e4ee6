import { Data } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import { ShowTimeUtils } from '../data/records/ShowTimeUtils'
import { parseTables } from '../data/tables'
import { takeConstants } from './constants'

/**
 * Members of the store that outlive a change of account: the new identity, clocks, what is on display, and what belongs
 * to the device or to every player.
 */
const LASTING = ['login', 'temporary', 'timerUtils', 'delayUtils', 'horn', 'notice', 'matchTipsArr', 'proxy']

/** What the store knows of an account, by the names of its members. */
export const ofAccount = () => Object.entries(Data).filter(([name]) => !LASTING.includes(name))

/** Another account on this device must inherit nothing: the store begins anew, with the tables and constants it had. */
export function forgetPlayer() {
  for (const [name, value] of ofAccount()) {
    if (typeof value !== 'object') continue
    if (Array.isArray(value)) Object.assign(Data, { [name]: [] })
    else if (value.constructor === Object) Object.assign(Data, { [name]: {} })
    // records are referred to elsewhere, too, so they are filled anew and not replaced
    else Object.assign(value, new value.constructor())
  }
  // a copied lineup, and a pack from which not everything was taken
  Object.assign(Data.temporary, { copyGroup: undefined, openBoxData: [] })
  parseTables(JsonUtils.dataSource)
  Data.cardUtils.init()
  takeConstants()
  ShowTimeUtils.init()
}
