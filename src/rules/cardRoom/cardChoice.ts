import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { game } from '../../framework/game'
import type { PlayerRecord } from './BuffData'

type Status = Extract<keyof PlayerRecord, `status_${string}`>

type Choice = {
  status: Status // how many cards the server waits for
  panel?: { heap: WordKey; title: WordKey }
  cards: (player: PlayerRecord) => number[]
} & Reply

/** The message that answers. It carries one card, or any number up to the count. */
type Reply = { isSingle: true; reply: 4318 | 4319 | 4320 } | { isSingle?: false; reply: 4316 | 4321 }

const drawPile = () => Data.room.selfCardHeapArr
const discardPile = () => Data.room.selfDiscardHeapArr

/** Cards that the player has to choose for an effect, the most urgent first. */
const CHOICES: Choice[] = [
  {
    status: 'status_fromThrowSelectXCardToTake',
    reply: 4321,
    panel: { heap: 'TIPUTILS_TITLE_QHEAP', title: 'TIPUTILS_TITLE_QXZYDQDKP' },
    cards: discardPile,
  },
  {
    status: 'status_fromTakeSelectXCardToThrow',
    reply: 4316,
    panel: { heap: 'TIPUTILS_TITLE_CHEAP', title: 'TIPUTILS_TITLE_QXZYDQDKP' },
    cards: drawPile,
  },
  {
    status: 'status_fromThrowSelectXCardToHand',
    reply: 4319,
    panel: { heap: 'TIPUTILS_TITLE_QHEAP', title: 'TIPUTILS_TITLE_QXZYZKP' },
    isSingle: true,
    cards: discardPile,
  },
  {
    status: 'status_fromTakeSelectXCardToHand',
    reply: 4320,
    panel: { heap: 'TIPUTILS_TITLE_CHEAP', title: 'TIPUTILS_TITLE_QXZYZKP' },
    isSingle: true,
    cards: drawPile,
  },
  {
    status: 'status_selectXTakeCard_selectACard',
    reply: 4318,
    isSingle: true,
    cards: player => player.cardArray_selectXTakeCard_selectACard ?? [],
  },
]

const text = (key: WordKey) => LanguageUtils.fylabels(Words[key])

/** Opens the first choice that is due and has cards, unless the update was about another field. */
export function askForCards(player: PlayerRecord, changedField: string) {
  const choice = CHOICES.find(({ status, cards }) => (player[status] ?? 0) > 0 && cards(player).length)
  if (!choice || (changedField && changedField !== choice.status)) return
  const { status, panel, isSingle = false, cards } = choice
  const list = cards(player)
  const number = isSingle ? 1 : Math.min(player[status] ?? 0, list.length)
  const prompt = { list, cvl: true, number, selectAll: isSingle }
  const answer = (chosen: number[]) => {
    Control.removeFightChoiceCardPanel()
    Control.removeFightTakeCardPanel()
    if (choice.isSingle) game.server.send(choice.reply, Data.room.model, chosen[0])
    else game.server.send(choice.reply, Data.room.model, chosen)
  }
  if (!panel) Control.showFightTakeCardPanel(prompt, answer)
  else Control.showFightChoiceCardPanel({ ...prompt, heap: text(panel.heap), title: text(panel.title) }, answer)
}
