/*
 * Finds mistakes in layouts before a screen opens them, and provides the walk over nodes that the
 * writer of types uses too. Each layout is checked node by node first, then its timelines, and for
 * views the names of the members. Faults are gathered as text and not thrown, so one run reports
 * them all.
 */
import { View } from '../../src/engine'
import { kinds, type LayoutMap, type NodeSpec } from '../../src/engine/layout'
import { attributeFault, type Kind } from './attributes'

/** Every node of a layout, those nearer the root first. */
export function nodesOf(layout: NodeSpec): NodeSpec[] {
  const nodes = [layout]
  // The loop also visits what is pushed while it runs, which gives the order level by level.
  // Embedded layouts are not entered.
  for (const node of nodes) nodes.push(...(node.children ?? []))
  return nodes
}

/** The kind of a node; one that embeds a layout has the kind of that layout. */
export const kindOf = (node: NodeSpec, layouts: LayoutMap): Kind | undefined =>
  node.use === undefined ? node.kind : layouts[node.use]?.kind

/**
 * Serves only for the test with "in" below, which finds inherited members as well.
 */
const viewMembers = new View()

/** Lists the faults of all layouts that would only show when their screens open. */
export function checkLayouts(layouts: LayoutMap): string[] {
  const faults: string[] = []
  for (const [layout, root] of Object.entries(layouts)) {
    const fault = (text: string) => faults.push(`${layout}: ${text}`)
    const nodes = nodesOf(root)
    // The root is left out, so scripts and timelines cannot refer to it. Nodes without a name
    // leave an undefined in the set, which the last check skips.
    const names = new Set(nodes.slice(1).map(node => node.name))

    for (const node of nodes) {
      // Whatever is not taken out here counts as an attribute, so a new structural key must be
      // named here or it is reported as unknown.
      const { kind, use, runtime, children, scripts, timelines, ...attributes } = node
      const called = node === root ? 'the root' : `the node "${node.name ?? kind ?? use}"`
      if (use !== undefined && node === root) fault('a root cannot be another layout')
      else if (use !== undefined && !layouts[use]) fault(`${called} uses "${use}", which is no layout`)
      else if (use === undefined && !(kind && kind in kinds)) fault(`${called} is of no kind: "${kind}"`)
      if (kind === 'view' && node !== root) fault(`${called} is a view; only roots are`)
      if (runtime !== undefined && use === undefined) fault(`${called} has a runtime without "use"`)
      if (timelines && node !== root) fault(`${called} has timelines; only roots do`)

      const actual = kindOf(node, layouts)
      // Without a known kind there is no table to look in, and attributeFault would throw.
      if (actual && actual in kinds) {
        for (const [name, value] of Object.entries(attributes)) {
          const wrong = attributeFault(actual, name, value)
          if (wrong) fault(`${called}: ${wrong}`)
        }
        if (actual === 'list' && node.cell !== undefined && !layouts[node.cell as string]) {
          fault(`${called} has cells "${node.cell}", which are no layout`)
        }
      }
      for (const { use: script, ...settings } of scripts ?? []) {
        for (const value of Object.values(settings)) {
          if (typeof value === 'string' && value[0] === '@' && !names.has(value.slice(1))) {
            fault(`the script "${script}" refers to "${value}", which is no node`)
          }
        }
      }
    }

    for (const [name, { tracks }] of Object.entries(root.timelines ?? {})) {
      // A track may leave out its node.
      for (const { node } of tracks) if (node && !names.has(node)) fault(`"${name}" moves "${node}", which is no node`)
    }
    if (root.kind !== 'view') continue
    for (const name of [...names, ...Object.keys(root.timelines ?? {})]) {
      if (name && name in viewMembers) fault(`"${name}" would hide a member of the view`)
    }
  }
  return faults
}
