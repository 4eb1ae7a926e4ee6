import { pointer, stage } from '../engine'

/** Called when something else takes over: whatever the finger holds goes back to where it was. */
export function letGo() {
  if (stage.pressed) pointer.cancel()
}
