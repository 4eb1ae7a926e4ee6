/*
 * Writes random frames with `frameBytes`, cuts the bytes at random places and checks that
 * `FrameStream` gives the same frames in the same order. A second set of cases checks that a
 * broken prefix throws.
 */
import fc from 'fast-check'
import { describe, expect, it } from 'vitest'
import { type Frame, FrameStream, frameBytes } from './frames'

const frame = fc.record<Frame>({
  key: fc.nat(),
  id: fc.nat(),
  payload: fc.uint8Array({ maxLength: 300 }),
})

/** Reads as the connection does: after every piece, all that is whole by then. */
function received(pieces: Uint8Array[]) {
  const stream = new FrameStream()
  const frames: Frame[] = []
  for (const piece of pieces) {
    // The stream keeps a piece as its own buffer and may write into it, while the pieces here are
    // views of one shared buffer, so each is copied first.
    stream.push(Uint8Array.from(piece))
    for (let next = stream.next(); next; next = stream.next()) frames.push({ ...next, payload: next.payload.slice() })
  }
  return frames
}

describe('the stream of frames', () => {
  it('gives every frame once and whole, wherever the network cuts it', () => {
    fc.assert(
      fc.property(fc.array(frame, { maxLength: 8 }), fc.array(fc.nat(900)), (frames, lengths) => {
        let rest = Buffer.concat(frames.map(frameBytes))
        const pieces = lengths.map(length => {
          const piece = rest.subarray(0, length)
          rest = rest.subarray(length)
          return piece
        })
        // Whatever the random lengths did not use goes in last, so no byte is missing; lengths
        // past the end only give empty pieces.
        expect(received([...pieces, rest])).toEqual(frames)
      }),
    )
  })

  it.each([
    ['another head', 'ff9c4800 0000000c'],
    ['a length that has no room for key and id', '009c4800 00000007'],
    ['a negative length', '009c4800 ffffffff'],
  ])('breaks off at %s', (_, hex) => {
    expect(() => received([Buffer.from(hex.replace(' ', ''), 'hex')])).toThrow('no frame')
  })
})
