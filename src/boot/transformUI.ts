/** A part of a layout file: records, lists, texts, numbers and flags. */
type Tree = { readonly [key: string]: unknown } | readonly unknown[]

/** Points every path of the layouts at the folder of the language in use; the tree is changed in place. */
export function transformUI(tree: Tree, folder: string, others: readonly string[]) {
  for (const [key, value] of Object.entries(tree)) {
    if (typeof value === 'object' && value) transformUI(value as Tree, folder, others)
    else if (typeof value === 'string') {
      const other = others.find(other => value.includes(other))
      if (other) (tree as Record<string, unknown>)[key] = value.replace(other, folder)
    }
  }
}
