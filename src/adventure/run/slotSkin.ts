import type { Id } from '../../data/ids'

/** The ground below a piece of equipment that a hero wears, or of a free place. */
export const slotSkin = (item: Id) => (item ? 'comp/slot_3.png' : 'adventure_scene/img_zbbox1.png')
