/*
 * Ends the wait, unpacks a received fight record and shows it; one that fails to unpack shows
 * nothing.
 */
import { Control } from '../../control/Control'
import type { ReaderGroup } from '../../net'
import { showTestFight } from '../developer/testFight'
import { unpackRecord } from './rounds'

/** The developers' fight test. */
export const test: ReaderGroup = {
  read_5000() {
    Control.removeWait()
    const record = unpackRecord(this.readString())
    if (record) showTestFight(record)
  },
}
