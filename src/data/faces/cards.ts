import { type DisplayNode, type Label, type List, RichText } from '../../engine'
import { htmlCustomTxt } from '../../framework/utils/richText'
import { autoFontSize } from '../../framework/utils/shapes'
import { Data } from '../Data'
import { type Id, int, ints } from '../ids'
import { cardByHero } from '../proxy/cards'
import type { CardData } from '../rows'
import { setRes } from '../utils/pictures'
import { nameOf, part } from './face'

type Face = DisplayNode | null | undefined

/** Frame of cards without a keyword. */
const PLAIN = 3
const COSTS_ENERGY = 2

/** Font sizes of descriptions. The largest one is taken in which the text fits its place. */
const DES_SIZES = [28, 26, 24, 22]

/** The name, with a count behind it, stands between the cost, if there is one, and the card's edge. */
const NAME_SIZE = 36
const NAME_MARGIN = 10
const COST_END = 78

/** Stacks the entries of a list. */
function stack(face: DisplayNode, name: string, entries: readonly unknown[]) {
  const list = part<List>(face, name)
  list.repeatY = entries.length
  list.array = entries
  return list
}

/** Fills a card face; its description, count and live cost have setters of their own. */
export function setNewCardRes(face: Face, card?: CardData | null) {
  if (!face || !card) return
  face.tag.htmlText ??= Object.assign(new RichText(), { name: 'htmlText', leading: 2 })
  face.add(face.tag.htmlText)
  const frame = `card/img_card_${ints(card.cardKeyWord)[0] || PLAIN}`
  const head = part(face, 'head')
  head.visible = card.newType === COSTS_ENERGY
  setRes(part(face, 'top'), `${frame}pc.png`)
  setRes(part(face, 'bottom'), `${frame}pb.png`)
  setRes(head, `${frame}pa.png`)
  setRes(part(face, 'equip'), `fight_equip/${card.cardRes}.png`)
  const name = part(face, 'txt_name')
  name.x = head.visible ? COST_END : NAME_MARGIN
  name.width = face.width - NAME_MARGIN - name.x
  setNewCardPower(face, card.point, card.point)
  setNewCardTime(face, card)

  const owner = cardByHero(card.id)
  const ownerName = part<Label>(face, 'txt_hero')
  // Faces are reused, so a card without a hero gets the layout's own text back.
  face.tag.noOwner ??= ownerName.text
  ownerName.text = owner.hid ? owner.name : face.tag.noOwner
  part(face, 'list').visible = false
  stack(face, 'list_target', [...new Set(card.target.map(int).filter(Boolean))])
}

/** Shows what playing the card would bring. */
export function setNewCardList(face: DisplayNode, rows: readonly object[]) {
  stack(face, 'list', rows).visible = true
}

/** Writes the description, with values put into its placeholders, over the place that the layout keeps for it. */
export function setNewCardDes(
  face: DisplayNode,
  text: string,
  replacement?: Parameters<typeof Data.cardUtils.replaceAppoint>[1],
) {
  const { cardUtils } = Data
  const { text: pieces, textAttr } = cardUtils.change(cardUtils.replaceAppoint(text, replacement))
  const html: RichText = face.tag.htmlText
  const { width, height, y } = part(face, 'txt_des')
  const segments = pieces.flatMap((piece, i) => [piece, textAttr[i]])
  const fits = (fontSize: number) => {
    const look = { align: 'center', valign: 'middle', fontSize, width, height: 'auto', color: '#3b3b3b' } as const
    htmlCustomTxt(html, look, ...segments)
    // a comma or full stop at the end of a line may stand out over the margin
    return html.height <= height && html.textWidth <= width
  }
  DES_SIZES.some(fits)
  html.x = Math.floor((face.width - width) / 2)
  html.y = y + (height - html.height) / 2
}

/** Writes the name, followed by a count if there is one. */
export function setNewCardTime(face: Face, card?: Pick<CardData, 'id' | 'name'> | null, count?: Id) {
  if (face && card) autoFontSize(part<Label>(face, 'txt_name'), nameOf(card.name + (count || ''), card.id), NAME_SIZE)
}

/** Writes the energy cost, coloured when it differs from the usual one. */
export function setNewCardPower(face: DisplayNode, cost: number, usual: number) {
  const label = part<Label>(part(face, 'head'), 'txt_power')
  label.text = cost
  label.color = cost < usual ? '#cbff81' : cost > usual ? '#ff6a6a' : '#ffffff'
}
