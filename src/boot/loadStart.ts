import { type FileEntry, loader, timers } from '../engine'
import { loadUtils } from '../framework/loadUtils'
import { askPlainly } from './askPlainly'

const TRIES = 3
const PAUSE = 2000

/**
 * Loads a list of the start-up. What is missing is asked for again after a pause. Then the start goes on without it,
 * unless it `lacks` something: of that the player is told, and says when to try once more.
 */
export function loadStart(list: FileEntry[], done: () => void, lacks = () => false, tries = 1) {
  loadUtils.load(
    list,
    () => {
      const isLacking = lacks()
      const isWhole = !isLacking && list.every(({ url }) => loader.has(url))
      if (!isWhole && tries < TRIES) {
        timers.once(PAUSE, loadStart, loadStart, { args: [list, done, lacks, tries + 1] })
      } else if (isLacking) askPlainly('TIPUTILS_SOCKET_LOSE', 'TIPUTILS_BTN_CXLJ', () => loadStart(list, done, lacks))
      else done()
    },
    null,
    true,
  )
}
