/** Names in the addresses of the pictures, by the kind of box: victory, consolation, adventure, crazy. */
const NAMES: Record<number, string> = { 1: 'slbx', 2: 'glbx', 3: 'mxbx', 4: 'kybx' }

/** The pictures of the closed and the open box and of its name. Boxes of unknown kinds look like that of a victory. */
export function looksOf(type = 1) {
  const name = NAMES[type] ?? NAMES[1]
  const path = (picture: string) => `winBox_panel/${picture}.png`
  return { closed: path(`ic_${name}1`), open: path(`ic_${name}2`), name: path(`tt_${name}`) }
}
