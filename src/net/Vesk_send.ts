/*
 * Gathers the writer groups into one sender for a connection and merges their message types into
 * the framework's Requests, so that what can be typed and what can be written come from the same
 * groups.
 */
import { MsgSend, type Takes } from './MsgSend'
import type { Net } from './Net'
import { account } from './writers/account'
import { adventure } from './writers/adventure'
import { decks } from './writers/decks'
import { fight } from './writers/fight'
import { match } from './writers/match'
import { progress } from './writers/progress'
import { shop } from './writers/shop'
import { system } from './writers/system'

/** Everything the client can say to the server. */
export class Vesk_send extends MsgSend {
  constructor(net: Net) {
    super(net)
    this.register(account, true)
    for (const group of [system, fight, match, adventure, decks, shop, progress]) this.register(group)
  }
}

/**
 * A new group belongs both here and in the constructor: this half gives the types, the loop there
 * the writers at run time.
 */
declare module '../framework/game' {
  interface Requests
    extends Takes<typeof account>,
      Takes<typeof adventure>,
      Takes<typeof decks>,
      Takes<typeof fight>,
      Takes<typeof match>,
      Takes<typeof progress>,
      Takes<typeof shop>,
      Takes<typeof system> {}
}
