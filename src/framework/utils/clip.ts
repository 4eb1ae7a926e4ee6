import { Picture, timers } from '../../engine'

interface ClipControls {
  /** Shows a frame. */
  index(frame: number): void
  /** Goes on from the current frame, or from the given one. */
  play(frame?: number): void
  stop(): void
}

/** Shows one path after the other in a picture, which is made if none is given. */
export function Clip(
  image: Picture | undefined,
  paths: readonly string[],
  delay: number,
  repeat: boolean,
  done?: (image: Picture) => void,
): Picture & ClipControls {
  const picture = image ?? Object.assign(new Picture(), { skin: paths[0] })
  let current = 0
  const index = (frame: number) => {
    current = frame
    picture.skin = paths[frame]
  }
  const next = () => {
    if (current + 1 < paths.length) index(current + 1)
    else if (repeat) index(0)
    else {
      stop()
      done?.(picture)
    }
  }
  const stop = () => timers.clear(picture, next)
  const play = (frame?: number) => {
    if (frame !== undefined && frame >= 0) index(frame)
    timers.every(delay, picture, next)
  }
  return Object.assign(picture, { index, play, stop })
}
