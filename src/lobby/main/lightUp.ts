import type { Timeline } from '../../engine'

/** Plays an animation once and leaves it at its end while there is something to claim. */
export function lightUp(animation: Timeline, claimable: boolean) {
  if (!claimable) animation.stop(0)
  else if (animation.frame < animation.frames) animation.play()
}
