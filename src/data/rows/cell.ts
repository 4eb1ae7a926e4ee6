/** A cell of the game tables. "|" joins the items of a list or an id and its count, "_" sub-fields of one item. */
export type Cell = number | string
