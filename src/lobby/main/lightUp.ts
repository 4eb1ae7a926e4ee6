import type { Timeline } from '../../engine'

/** Plays once and then stays lit while there is something to claim. */
export function lightUp(animation: Timeline, claimable: boolean) {
  if (!claimable) animation.stop(0)
  else if (animation.frame < animation.frames) animation.play()
}
