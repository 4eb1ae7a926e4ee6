import { Mp3Encoder } from '@breezystack/lamejs'

/** Number of samples that the encoder takes at once. */
const BLOCK = 1152
/** Number of samples in a frame at these rates. */
const FRAME = 576
/**
 * Number of silent samples before the sound: those that every encoder of this format adds, and a frame of our own. The
 * encoder has too few bits for its first frame, and would swallow the stroke with which a short sound begins.
 */
const DELAY = 576 + FRAME

/** Thousands of bits, and samples a second. A frame's header names both by their place in these lists. */
const KILOBITS = [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160]
const RATES = [22050, 24000, 16000]

/** Encodes samples between -1 and 1 as a sound file. Players play exactly these samples. */
export function encode({ samples, rate, kilobits }) {
  const encoder = new Mp3Encoder(1, rate, kilobits)
  const whole = new Int16Array(FRAME + samples.length)
  for (const [i, value] of samples.entries()) whole[FRAME + i] = Math.round(value * 32767)
  const parts = []
  for (let i = 0; i < whole.length; i += BLOCK)
    parts.push(Buffer.from(encoder.encodeBuffer(whole.subarray(i, i + BLOCK))))
  const sound = Buffer.concat([...parts, Buffer.from(encoder.flush())])
  return Buffer.concat([describe(sound, samples.length), sound])
}

/**
 * A silent first frame that tells players how many samples at both ends belong to the format and not to the sound.
 * Without it every effect begins late, and music has a gap where it begins again.
 */
function describe(sound, length) {
  const kilobits = KILOBITS[sound[2] >> 4]
  const rate = RATES[(sound[2] >> 2) & 3]
  const size = Math.floor((FRAME / 8) * 1000 * (kilobits / rate))
  const frames = Math.floor(sound.length / size)
  const padding = frames * FRAME - length - DELAY
  const frame = Buffer.alloc(size)
  sound.copy(frame, 0, 0, 4)
  frame[2] &= ~2
  // the places are fixed: behind the header of a frame with one channel, then behind the name of the encoder
  frame.write('Info', 13, 'latin1')
  frame.writeUInt32BE(1, 17)
  frame.writeUInt32BE(frames, 21)
  frame.write('LAME3.100', 25, 'latin1')
  frame.writeUIntBE((DELAY << 12) | padding, 46, 3)
  return frame
}
