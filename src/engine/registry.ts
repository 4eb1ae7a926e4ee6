import type { DisplayNode } from './node'

// biome-ignore lint/suspicious/noExplicitAny: screens, rows and behaviours have constructors of their own
export type AnyClass<T = object> = new (...args: any[]) => T

const classes = new Map<string, AnyClass>()

/** Binds a runtime or script name of the layouts to its class; the last registration wins. */
export function register(name: string, Class: AnyClass) {
  classes.set(name, Class)
}

/** "item/ItemGoods" → "ui.item.ItemGoodsUI", the name under which a layout finds its class. */
export const runtimeName = (layout: string) => `ui.${layout.replaceAll('/', '.')}UI`

/** A script name may carry its file ending. */
export const registered = (name: string) => classes.get(name) ?? classes.get(name.replace(/\.ts$/, ''))

/** The builder, put in place by the module that knows all kinds of nodes. */
export const builder = {} as {
  /** Makes a node from a layout name, of the class registered for it. */
  make(layout: string): DisplayNode
  /** Fills a view with the nodes of its layout. */
  fill(view: DisplayNode, layout: string): void
}
