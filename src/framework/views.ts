import { register, runtimeName } from '../engine'

// biome-ignore lint/suspicious/noExplicitAny: views take settings of their own
export type ViewClass<T = object> = new (...args: any[]) => T

const classes = new Map<string, ViewClass>()
const names = new Map<unknown, string>()

/** Makes screens, popups and rows known by the names under which everybody asks for them. */
export function registerViews(views: Record<string, ViewClass>) {
  for (const [name, view] of Object.entries(views)) {
    classes.set(name, view)
    names.set(view, name)
  }
}

/** Gives rows, cells and parts to the layouts that they were written for: whoever uses such a layout gets the class. */
export function registerRows(...rows: (ViewClass & { readonly layout: string })[]) {
  for (const row of rows) register(runtimeName(row.layout), row)
}

/** Somebody has asked for a view that no room has registered. */
export class UnknownView extends Error {
  constructor(readonly view: string) {
    super(`no view is registered as "${view}"`)
  }
}

/** The class of a view; fails with its name when there is none. */
export function viewClass(name: string): ViewClass {
  const view = classes.get(name)
  if (!view) throw new UnknownView(name)
  return view
}

export const hasView = (name: string) => classes.has(name)

/** The names of all views that are known. */
export const viewNames = () => [...classes.keys()]

/** The registered name of a view class; it does not depend on what the build makes of class names. */
export function viewName(view: ViewClass): string {
  const name = names.get(view)
  if (!name) throw new Error(`the class ${view.name} is not registered as a view`)
  return name
}
