import { Data } from '../data/Data'
import type { Id } from '../data/ids'
import type { TextInput } from '../engine'

/** Who was signed in when a text field was last shown. */
const typists = new WeakMap<TextInput, Id>()

/** To be called when a form opens: its fields keep what was typed before, but only for the same player. */
export function keepTyped(...fields: TextInput[]) {
  const { uid } = Data.user
  for (const field of fields) {
    if (typists.get(field) !== uid) field.text = ''
    typists.set(field, uid)
  }
}
