import { type DisplayNode, Label } from '../../engine'
import type { PropFace } from '../proxy/currencyFaces'
import { setRes } from '../utils/pictures'
import { part } from './face'

/** Fills an item face. */
export function setPropRes(face: DisplayNode, item: PropFace) {
  if (!face || !item) throw new Error('target must be not null!')
  setRes(part(face, 'prop'), item.skin)
}

/** Gives a part of a button its picture or text. */
export function setBtnPrefab(button: DisplayNode | null | undefined, name: string, value: string | number) {
  const node = button?.child(name)
  if (!node) return
  if (/\.(png|jpg)/.test(String(value))) setRes(node, String(value))
  else if (node instanceof Label) node.text = value
}
