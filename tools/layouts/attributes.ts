/*
 * Says which attributes a node of a layout may have and of what type, as plain tables. A name is
 * looked up in the table of the node's kind first and then in the one all kinds share, and the
 * type found there is compared with that of the value. Kinds that build on others spread their
 * tables.
 */
import type { kinds } from '../../src/engine/layout'

export type Kind = keyof typeof kinds
type Type = 'text' | 'number' | 'flag' | 'record'

const common: Record<string, Type> = {
  ...{ name: 'text', x: 'number', y: 'number', width: 'number', height: 'number', scaleX: 'number', scaleY: 'number' },
  ...{ rotation: 'number', pivotX: 'number', pivotY: 'number', anchorX: 'number', anchorY: 'number', alpha: 'number' },
  ...{ visible: 'flag', mouseEnabled: 'flag', mouseThrough: 'flag' },
}
const picture: Record<string, Type> = { skin: 'text', grid: 'text' }
const button: Record<string, Type> = { ...picture, label: 'text', labelStyle: 'record', disabled: 'flag' }
const text: Record<string, Type> = {
  ...{ fontSize: 'number', color: 'text', bold: 'flag', stroke: 'number', strokeColor: 'text', align: 'text' },
  ...{ valign: 'text', leading: 'number', wordWrap: 'flag', padding: 'text', overflow: 'text' },
}

/**
 * A kind added to the engine does not compile until it has an entry here, if only an empty one.
 */
const own: Record<Kind, Record<string, Type>> = {
  node: {},
  view: {},
  panel: {},
  sprite: { texture: 'text' },
  picture,
  button,
  checkbox: { ...button, selectedSkin: 'text', selected: 'flag' },
  label: { ...text, text: 'text' },
  richtext: text,
  input: { ...text, text: 'text', prompt: 'text', maxChars: 'number', digitsOnly: 'flag' },
  list: {
    ...{ cell: 'text', repeatX: 'number', repeatY: 'number', spaceX: 'number', spaceY: 'number', scrolls: 'text' },
    ...{ head: 'number', foot: 'number' },
  },
  tabs: { labels: 'text', option: 'record', spaceX: 'number', selectedIndex: 'number' },
  select: { labels: 'text', selectedIndex: 'number' },
}

/**
 * An array counts as a record, since typeof calls it an object.
 */
const typeNames = { string: 'text', number: 'number', boolean: 'flag', object: 'record' } as Record<string, Type>

/** What is wrong with an attribute of a node, if anything. */
export function attributeFault(kind: Kind, name: string, value: unknown): string | undefined {
  // The kind must have a table, or this throws. For x: '5' on a node, the shared table says number
  // while typeof gives text, so a fault comes back.
  const type = own[kind][name] ?? common[name]
  if (!type) return `a ${kind} has no "${name}"`
  if (typeNames[typeof value] !== type) return `"${name}" of a ${kind} must be a ${type}`
}
