import type { Replies } from '../../practice/messages'
import { replies } from '../../practice/wire/catalogue'
import { addReaders, Net, type ReaderGroup, Vesk_read } from '.'

/** Gives a function that takes a message as if the server had sent it, with these readers and the common ones. */
export function receiver(...readers: ReaderGroup[]) {
  addReaders(...readers)
  const net = new Net()
  net.registeReadList(Vesk_read)
  return <Id extends keyof Replies>(id: Id, fields: Replies[Id]) => net.readList.get(id)?.(replies.encode(id, fields))
}
