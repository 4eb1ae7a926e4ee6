import { setRes } from '../../data/utils/pictures'
import type { DisplayNode, Label, Picture } from '../../engine'

const GAP = 10

/** The parts of a button that shows a price. */
const partsOf = (button: DisplayNode) => ({
  txt: button.child<Label>('txt') as Label,
  type: button.child<Picture>('type') as Picture,
  txt_cost: button.child<Label>('txt_cost'),
})

/** Puts nodes side by side in the middle of their parent, a button or a line about a price. */
export function centre(parent: DisplayNode, ...row: (DisplayNode | undefined)[]) {
  const nodes = row.filter(node => node !== undefined)
  let x = Math.floor((parent.width - nodes.reduce((sum, { width }) => sum + width, 0)) / 2)
  for (const node of nodes) {
    node.x = x
    x += node.width
  }
}

type Amount = number | string

/** Arranges caption, icon and price of a button. */
export const ButtonUtils = {
  usButtonSkin: 'btnRes/img_wnq.png',

  /** Icon before the caption. */
  common(button: DisplayNode | undefined, text: string, skin = '', gap = GAP) {
    if (!button) return
    const { txt, type } = partsOf(button)
    txt.text = text
    const x = Math.floor((button.width - txt.width - type.width) / 2)
    setRes(type, skin)
    type.x = x
    txt.x = x + type.width + gap
  },

  /** Caption, icon and price in one row; without a price the caption alone. */
  content(button: DisplayNode | undefined, text: string, costSkin = '', cost: Amount = 0) {
    if (!button) return
    const { txt, type, txt_cost } = partsOf(button)
    const hasPrice = Boolean(costSkin) && Number(cost) > 0
    txt.text = text
    setRes(type, costSkin)
    if (txt_cost) txt_cost.text = hasPrice ? cost : ''
    if (hasPrice) centre(button, txt, type, txt_cost)
    else centre(button, txt)
  },

  /** Caption in one row, icon and price in another. */
  multipContent(button: DisplayNode | undefined, text: string, costSkin = '', cost: Amount = 0) {
    if (!button) return
    const { txt, type, txt_cost } = partsOf(button)
    txt.text = text
    setRes(type, costSkin)
    if (txt_cost) txt_cost.text = costSkin && Number(cost) > 0 ? cost : ''
    centre(button, txt)
    centre(button, type, txt_cost)
  },
}
