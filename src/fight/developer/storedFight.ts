import { loader } from '../../engine'
import { getWebParams } from '../../framework/utils/page'
import type { FightRecord } from '../record'

/** A file beside the client: no other server, no way out of its folder. */
const isInside = (name: string) => !/^\/|\.\.|[:\\%]/.test(name)

/** The name of a stored fight record that the page was opened with. */
export const storedFight = () => getWebParams('read')

/** Loads that record; nothing when there is none, or when it is broken. */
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
