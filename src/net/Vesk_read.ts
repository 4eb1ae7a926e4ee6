import { MsgRead, type ReaderGroup } from './MsgRead'
import type { Net } from './Net'
import { system } from './readers/system'
import { userRecord } from './readers/user'

const groups: ReaderGroup[] = [system, userRecord]

/** Rooms above bring the readers of the messages that their screens need, before the first connection is made. */
export const addReaders = (...more: ReaderGroup[]) => groups.push(...more)

/** Everything the server can say to the client. */
export class Vesk_read extends MsgRead {
  constructor(net: Net) {
    super(net)
    for (const group of groups) this.register(group)
  }
}
