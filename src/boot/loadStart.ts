import { type FileEntry, loader, timers } from '../engine'
import { loadUtils } from '../framework/loadUtils'
import { askPlainly } from './askPlainly'

const TRIES = 3
const PAUSE = 2000

/**
 * Loads a list of files for the start-up. Missing files are asked for again after a pause. If some are still missing
 * then, the start goes on without them, unless `lacks` tells that it cannot: then the player is asked to try again.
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
