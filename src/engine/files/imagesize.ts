/** Size of a PNG or JPEG picture, read from its header. */
export function imageSize(bytes: Uint8Array): { width: number; height: number } {
  // The bytes may be a slice of a whole bundle, so the view needs their offset.
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  if (view.getUint32(0) === 0x89504e47) return { width: view.getUint32(16), height: view.getUint32(20) }
  if (view.getUint16(0) !== 0xffd8) throw new Error('neither PNG nor JPEG')
  // A segment's length counts its own two bytes but not the marker: a length of 16 in the segment
  // at 2 leads to 20.
  for (let at = 2; ; at += 2 + view.getUint16(at + 2)) {
    const marker = view.getUint16(at)
    const isFrame = marker >= 0xffc0 && marker <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(marker)
    if (isFrame) return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) }
  }
}
