/** Colour filters act on the whole subtree of a node. */
export type Filter =
  | { readonly kind: 'gray' }
  | { readonly kind: 'tint'; readonly color: string }
  | { readonly kind: 'glow'; readonly color: string; readonly strength: number }

export const grayFilter: Filter = { kind: 'gray' }

/** A flat silhouette. */
export const tintFilter = (color: string): Filter => ({ kind: 'tint', color })

/** A glow without offset around whatever the node draws. */
export const glowFilter = (color: string, strength: number): Filter => ({ kind: 'glow', color, strength })
