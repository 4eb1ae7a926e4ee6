import { star } from '../../script/ItemStar'

/** A star of the result. */
export class ItemStar extends star('fight/item/ItemStar') {}
