import type { Id } from '../../data/ids'

/** The picture of a hero's equipment slot, filled or free. */
export const slotSkin = (item: Id) => (item ? 'comp/slot_3.png' : 'adventure_scene/img_zbbox1.png')
