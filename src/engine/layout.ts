import type { Component } from './component'
import { DisplayNode } from './node'
import { Select, TabBar } from './nodes/choices'
import { TextInput } from './nodes/input'
import { List } from './nodes/list'
import { Button, CheckBox, Picture } from './nodes/picture'
import { Panel } from './nodes/scroll'
import { Sprite } from './nodes/sprite'
import { Label, RichText } from './nodes/text'
import { View } from './nodes/view'
import { type AnyClass, builder, registered, runtimeName } from './registry'
import { Timeline, type TimelineSpec } from './time/timeline'

export const kinds = {
  node: DisplayNode,
  sprite: Sprite,
  picture: Picture,
  button: Button,
  checkbox: CheckBox,
  label: Label,
  richtext: RichText,
  input: TextInput,
  panel: Panel,
  list: List,
  tabs: TabBar,
  select: Select,
  view: View,
}

interface ScriptSpec {
  /** Registered name. */
  use: string
  /** Settings; "@name" refers to a node of the layout. */
  [setting: string]: unknown
}

/** One node of a layout. All other fields are properties of the node. */
export interface NodeSpec {
  kind?: keyof typeof kinds
  /** Embeds another layout, in place of `kind`. */
  use?: string
  /** Registered name of the class to create. */
  runtime?: string
  name?: string
  children?: readonly NodeSpec[]
  scripts?: readonly ScriptSpec[]
  timelines?: Readonly<Record<string, TimelineSpec>>
  [property: string]: unknown
}

export type LayoutMap = Readonly<Record<string, NodeSpec>>

let layouts: LayoutMap = {}

/** Hands over the parsed layouts. They are read on every build and never changed. */
export function setLayouts(map: LayoutMap) {
  layouts = map
}

function layoutOf(name: string): NodeSpec {
  const layout = layouts[name]
  if (!layout) throw new Error(`there is no layout "${name}"`)
  return layout
}

/** The embedded layout being made. Its root's scripts wait for the settings of its class and of the embedding node. */
let embedding: { layout: string; wakeRoot?: () => void } | undefined

function setProperties(node: DisplayNode, spec: NodeSpec) {
  const { kind, use, runtime, children, scripts, timelines, ...properties } = spec
  Object.assign(node, properties)
}

/** The nodes of one layout as they are built. */
interface Build {
  layout: string
  named: { name: string; node: DisplayNode; depth: number }[]
  scripts: { node: DisplayNode; scripts: readonly ScriptSpec[] }[]
}

function grow(node: DisplayNode, spec: NodeSpec, depth: number, build: Build) {
  if (spec.name && depth) build.named.push({ name: spec.name, node, depth })
  if (spec.scripts) build.scripts.push({ node, scripts: spec.scripts })
  for (const child of spec.children ?? []) grow(node.add(create(child, build.layout)), child, depth + 1, build)
}

function create(spec: NodeSpec, layout: string): DisplayNode {
  if (spec.use) return embed(spec.use, spec)
  const Kind = kinds[spec.kind as keyof typeof kinds]
  if (!Kind) throw new Error(`the layout "${layout}" has a node of no known kind: "${spec.kind}"`)
  const node = new Kind()
  setProperties(node, spec)
  return node
}

function embed(name: string, spec: NodeSpec): DisplayNode {
  const layout = layoutOf(name)
  const Class = registered(spec.runtime ?? runtimeName(name)) as AnyClass<DisplayNode> | undefined
  const outer = embedding
  const own: typeof embedding = { layout: name }
  embedding = own
  try {
    const node = Class ? new Class() : new kinds[layout.kind ?? 'view']()
    if (!Class) fill(node, name)
    setProperties(node, spec)
    own.wakeRoot?.()
    return node
  } finally {
    embedding = outer
  }
}

/** Builds all nodes first, then the timelines, then the scripts, so that a waking component finds the finished tree. */
function fill(root: DisplayNode, name: string) {
  const layout = layoutOf(name)
  const embedded = embedding?.layout === name ? embedding : undefined
  if (embedded) embedding = undefined
  setProperties(root, layout)
  const build: Build = { layout: name, named: [], scripts: [] }
  grow(root, layout, 0, build)

  // of equal names the one nearest the root wins, then the first
  const nodes = new Map<string, DisplayNode>()
  for (const { name, node } of build.named.sort((a, b) => a.depth - b.depth))
    if (!nodes.has(name)) nodes.set(name, node)
  const find = (wanted: string) => {
    const node = wanted ? nodes.get(wanted) : root
    if (!node) throw new Error(`the layout "${name}" has no node "${wanted}"`)
    return node
  }

  if (root instanceof View) {
    Object.assign(root, Object.fromEntries(nodes))
    for (const [name, spec] of Object.entries(layout.timelines ?? {})) {
      const timeline = new Timeline(spec, find)
      root._own(timeline)
      Object.assign(root, { [name]: timeline })
    }
  }

  const attach = (node: DisplayNode, scripts: readonly ScriptSpec[]) => {
    for (const { use, ...settings } of scripts) {
      const Script = registered(use) as (new () => Component) | undefined
      if (!Script) throw new Error(`the layout "${name}" has a script that nobody has registered: "${use}"`)
      const resolved = Object.entries(settings).map(([key, value]) => [
        key,
        typeof value === 'string' && value[0] === '@' ? find(value.slice(1)) : value,
      ])
      node.attach(Script, Object.fromEntries(resolved))
    }
  }
  for (const { node, scripts } of build.scripts) {
    if (node === root && embedded) embedded.wakeRoot = () => attach(node, scripts)
    else attach(node, scripts)
  }
}

builder.make = name => embed(name, { use: name })
builder.fill = fill
