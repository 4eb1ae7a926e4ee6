import { loader } from '../../engine'
import { getWebParams } from '../../framework/utils/page'
import type { FightRecord } from '../record'

/** Whether a name stays within the client's own folder: no other server, no way upwards. */
const isInside = (name: string) => !/^\/|\.\.|[:\\%]/.test(name)

/** The name of a stored fight record that the page was opened with. */
export const storedFight = () => getWebParams('read')

/** Loads the stored record; `done` gets none if it is missing or broken. */
export function readStoredFight(done: (record?: FightRecord) => void) {
  const url = `${storedFight()}.txt`
  if (!isInside(url)) {
    done()
    return
  }
  loader.load([{ url, type: 'text' }], {
    done() {
      let record: FightRecord | undefined
      try {
        record = JSON.parse(loader.get<string>(url) || 'null') ?? undefined
      } catch (error) {
        console.error(error)
      }
      done(record)
    },
  })
}
