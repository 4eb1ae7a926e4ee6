import { DisplayNode } from '../node'
import { builder } from '../registry'
import type { Timeline } from '../time/timeline'

/** Layout name → its named nodes and timelines with their kinds. The build writes it from the layouts. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the build
export interface Layouts {}

/** The members of a layout. Before the first build, and for layouts chosen at run time, any name will do. */
// biome-ignore lint/suspicious/noExplicitAny: unknown until the build has read the layouts
export type Members<Name extends string> = Name extends keyof Layouts ? Layouts[Name] : { [member: string]: any }

/** A node built from a layout, whose named nodes and timelines are its members. */
export class View extends DisplayNode {
  readonly #timelines: Timeline[] = []

  constructor(layout?: string) {
    super()
    if (layout) this.build(layout)
  }

  build(layout: string) {
    builder.fill(this, layout)
  }

  override get _solid() {
    return true
  }

  /** Takes a timeline that ends with the view. @internal */
  _own(timeline: Timeline) {
    this.#timelines.push(timeline)
  }

  override destroy() {
    for (const timeline of this.#timelines) timeline.destroy()
    super.destroy()
  }
}

// biome-ignore lint/suspicious/noExplicitAny: the constructors of screens take what comes
type ViewBase = abstract new (layout: string, ...rest: any[]) => View
type Rest<Base extends ViewBase> = ConstructorParameters<Base> extends [string, ...infer Others] ? Others : []

/**
 * A base class that knows the members of its layout: `class ItemHero extends withLayout(View, 'heroes/ItemHero')`. The
 * base gets the layout name as the first argument of its constructor. Members with a class of their own are narrowed
 * with `declare`; a plain field would overwrite them.
 */
export function withLayout<Base extends ViewBase, Name extends string>(Base: Base, layout: Name) {
  abstract class Bound extends (Base as ViewBase) {
    constructor(...rest: unknown[]) {
      super(layout, ...rest)
    }
  }
  return Object.assign(Bound, { layout }) as unknown as {
    new (...rest: Rest<Base>): InstanceType<Base> & Members<Name>
    readonly layout: Name
  }
}
