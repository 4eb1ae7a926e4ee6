import { vi } from 'vitest'
import type { Replies } from '../../practice/messages'
import { openClient } from '../boot/fixture'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { DisplayNode } from '../engine'
import type { Hand } from '../engine/headless'
import { type GameServer, game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import type { ReaderGroup } from '../net'
import { receiver } from '../net/fixture'
import '../script'
import '.'

/** Screens that were opened and requests that were sent, in order. */
export let done: string[] = []

export const forget = () => {
  done = []
}

let hand: Hand

const note = (name: string, args: unknown[]) =>
  done.push([name, ...args.filter(arg => !['function', 'object'].includes(typeof arg))].join(' '))

/** Starts the lobby on a phone of this width, with real layouts and tables, but without pictures or a server. */
export function openLobby(width = 1080) {
  vi.spyOn(console, 'warn').mockReturnValue()
  hand = openClient({ files: () => undefined, width, height: 1920 })
  forget()
  const operation =
    (_: object, name: string) =>
    (...args: unknown[]) =>
      note(name, args)
  Object.setPrototypeOf(Control, new Proxy({}, { get: operation }))
  const send = (id: number, ...args: unknown[]) => note(String(id), args)
  game.server = { awaited: [], send } as unknown as GameServer
  Data.temporary.scene = 'main'
  return hand
}

export const show = <View>(name: string, ...args: unknown[]) => sceneLayer.add(name, args) as View

/** Gives a function that hands a server's message to these readers and returns what came of it. */
export function listen(readers: ReaderGroup[]) {
  const receive = receiver(...readers)
  return <Id extends keyof Replies>(id: Id, fields: Replies[Id]) => {
    forget()
    receive(id, fields)
    return done
  }
}

/** Shows a view and waits until its opening animation is over. */
export function open<View>(name: string, ...args: unknown[]) {
  const view = show<View>(name, ...args)
  hand.run(500)
  return view
}

/** Taps a node and gives what came of it. */
export function tap(node: DisplayNode) {
  forget()
  hand.run(50)
  hand.tap(node)
  return done
}
