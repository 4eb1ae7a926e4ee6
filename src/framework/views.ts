import { register, runtimeName } from '../engine'

// biome-ignore lint/suspicious/noExplicitAny: views take settings of their own
export type ViewClass<T = object> = new (...args: any[]) => T

const classes = new Map<string, ViewClass>()
const names = new Map<unknown, string>()

/** Makes screens, popups and rows known by the names under which other rooms ask for them. */
export function registerViews(views: Record<string, ViewClass>) {
  for (const [name, view] of Object.entries(views)) {
    classes.set(name, view)
    names.set(view, name)
  }
}

/** Registers rows, cells and parts for their layouts: wherever such a layout is used, its class is made. */
export function registerRows(...rows: (ViewClass & { readonly layout: string })[]) {
  for (const row of rows) register(runtimeName(row.layout), row)
}

/** Thrown for a view that no room has registered. */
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

/** The registered name of a view class. The build may shorten class names, so they cannot serve. */
export function viewName(view: ViewClass): string {
  const name = names.get(view)
  if (!name) throw new Error(`the class ${view.name} is not registered as a view`)
  return name
}
