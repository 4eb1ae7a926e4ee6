import { star } from '../../script/badges/ItemStar'

/** A star of the result. */
export class ItemStar extends star('fight/item/ItemStar') {}
