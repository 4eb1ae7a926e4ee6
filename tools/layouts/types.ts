/*
 * Writes the source of a declaration that adds an entry for each view layout to the engine's
 * Layouts interface. It walks the nodes as the checker does and relies on every named node having
 * a known kind, which the checker reports otherwise.
 */
import type { LayoutMap, NodeSpec } from '../../src/engine/layout'
import type { Kind } from './attributes'
import { kindOf, nodesOf } from './check'

const classes: Record<Kind, string> = {
  node: 'DisplayNode',
  sprite: 'Sprite',
  picture: 'Picture',
  button: 'Button',
  checkbox: 'CheckBox',
  label: 'Label',
  richtext: 'RichText',
  input: 'TextInput',
  panel: 'Panel',
  list: 'List',
  tabs: 'TabBar',
  select: 'Select',
  view: 'View',
}

/** Members of a layout with their types. An embedded view has the members of its own layout. */
function membersOf(layout: NodeSpec, layouts: LayoutMap): Map<string, string> {
  const members = new Map<string, string>()
  for (const node of nodesOf(layout).slice(1)) {
    // Of several nodes with the same name the first counts, which is the one nearest the root.
    if (!node.name || members.has(node.name)) continue
    const kind = kindOf(node, layouts) as Kind
    // Below the root only an embedded layout may be a view, so "use" is set here: a node using
    // "item/Row" becomes View & Layouts["item/Row"].
    const own = kind === 'view' ? ` & Layouts[${JSON.stringify(node.use)}]` : ''
    members.set(node.name, classes[kind] + own)
  }
  // A timeline replaces a node of the same name.
  for (const name of Object.keys(layout.timelines ?? {})) members.set(name, 'Timeline')
  return members
}

/** Source of the type that tells screens the members of their layouts. */
export function writeTypes(layouts: LayoutMap): string {
  const blocks = Object.entries(layouts)
    .filter(([, layout]) => layout.kind === 'view')
    .map(([name, layout]) => {
      const members = [...membersOf(layout, layouts)].map(([name, type]) => `      ${JSON.stringify(name)}: ${type}`)
      return [`    ${JSON.stringify(name)}: {`, ...members, '    }'].join('\n')
    })
  return `// Written by the build from the layouts in ui/.
import type { ${[...new Set(Object.values(classes)), 'Timeline'].sort().join(', ')} } from '../../src/engine'

declare module '../../src/engine/nodes/view' {
  interface Layouts {
${blocks.join('\n')}
  }
}
`
}
