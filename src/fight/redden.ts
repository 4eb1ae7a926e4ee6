import type { Label } from '../engine'

const CALM = { color: '#ffffff', strokeColor: '#1A1440' }
const RED = { color: '#ff0000', strokeColor: '#ffffff' }

/** Writes in red what is short, or in white again. Not every eye sees red on a dark ground, so its outline is white. */
export function redden(label: Label, isShort: boolean) {
  Object.assign(label, isShort ? RED : CALM)
}
