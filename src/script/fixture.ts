import { vi } from 'vitest'
import { openClient } from '../boot/fixture'
import '../control'
import { DisplayNode, loader } from '../engine'
import { png } from '../engine/fixture'
import { type GameServer, game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import '.'

/** Ids of the messages that were sent. */
export const sent: number[] = []

/** Real layers, layouts, tables, texts and screen control; of the pictures, only those named here have a size. */
export function openScreens(pictures: Record<string, [width: number, height: number]> = {}) {
  vi.spyOn(console, 'warn').mockReturnValue()
  const hand = openClient({ files: url => (pictures[url] ? png(...pictures[url]) : undefined) })
  sent.length = 0
  game.server = { send: (id: number) => sent.push(id) } as unknown as GameServer
  loader.load(Object.keys(pictures).map(url => ({ url, type: 'image' })))
  hand.step()
  return hand
}

/** A node in a scene that can be pressed. */
export const box = (x: number, y: number, width = 200, height = 100) =>
  sceneLayer.layerOf('bottom').c.add(Object.assign(new DisplayNode(), { x, y, width, height, mouseThrough: false }))
