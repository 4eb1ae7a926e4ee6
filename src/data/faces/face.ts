import type { DisplayNode } from '../../engine'
import { config } from '../../framework/config'

/** A face is a group of nodes with fixed names, which layouts hold wherever a card, hero, rune or item is shown. */
export function part<T extends DisplayNode>(face: DisplayNode, name: string): T {
  const node = face.child<T>(name)
  if (!node) throw new Error(`the face "${face.name}" lacks its "${name}"`)
  return node
}

/** Developers see the ids, too. */
export const nameOf = (name: string, id: number) => (config.info ? `${name}\n[${id}]` : name)
