import type { WriterGroup } from '../MsgSend'

/** What a player does in a match: cards, hero positions, supplies, equipment and runes. */
export const fight = {
  send_4002: 'byte cards*(string id)', // take cards
  send_4003: 'byte type, string cardId, byte @mode', // play (1) or discard (2) a hand card
  send_4004: '', // deal again
  send_4011: 'byte type', // double the reward of the match
  send_4015: 'byte @mode', // give up
  send_4016: '', // protect the win streak
  send_4017: '',
  send_4019: 'byte heroes?*(int id, byte position), byte @mode', // new places on the board
  send_4020: 'string chatId, byte @mode', // say a phrase or an emote
  send_4025: 'byte cards*(int id), byte @mode', // replace cards of the opening hand
  send_4040: 'byte @mode', // the fight phase has been replayed
  send_4122: 'string id, int number, byte @mode',
  send_4303: '', // draw a new opening hand
  send_4309: 'byte mode, byte supplyIndex, int heroId, int otherHeroId, string runeId?', // use a supply
  send_4312: 'byte mode, string value', // equipment moment: confirm
  send_4313: 'byte mode', // refresh the supplies
  send_4314: 'byte mode, string value', // equipment moment: pick an item
  send_4316: 'byte mode, byte cards?*(int id)', // draw heap to discard heap
  send_4318: 'byte mode, int cardId', // take an offered card of the draw heap
  send_4319: 'byte mode, int cardId', // take a card of the discard heap
  send_4320: 'byte mode, int cardId', // take a card of the draw heap
  send_4321: 'byte mode, byte cards?*(int id)', // discard heap to draw heap
  send_4326: 'byte mode', // end the turn
  send_4327: 'byte type', // how rounds end
  send_4328: '',
  send_6000: 'byte @mode', // developers: end the match at once

  // Equipment
  send_7301: 'byte mode', // what is worn and in the bag
  send_7302: 'byte mode, int heroId, byte bagPosition', // wear an item
  send_7303: 'byte mode, int heroId, byte bagPosition', // use the dismantling item
  send_7304: 'byte mode, int heroId, byte bagPosition', // use the reset item
  send_7306: 'byte mode, byte bagPosition', // use the blessing item
  // compose with an item in the bag (1) or worn (2)
  send_7308: 'byte type, byte mode, int heroId, byte bagPosition, int target',
  send_7310: 'byte mode, int opponentUid', // the opponent's equipment in this round
  send_7311: 'byte mode, int opponentUid', // the opponent's equipment in the round before
  send_7312: 'byte mode, byte fromPosition, byte toPosition', // move within the bag
  send_7315: 'byte mode, byte bagPosition', // recycle an item
  send_7316: 'byte mode, int heroId, int equipId, byte bagPosition', // take an item off
  send_7318: 'byte mode, byte bagPosition, string runeId', // wear a rune seal

  // Runes
  send_7402: 'int uid, byte mode, int heroId', // runes in effect
  send_7403: 'int heroId, string runeId', // make a rune
  send_7404: 'int uid, byte mode, int heroId, int deckIndex', // runes carried
  send_7405: 'byte mode, int heroId, string runeId, int deckIndex', // replace the rune carried
  send_7406: '', // runes owned

  /** The developers' test fight. Each hero text is followed by one record of adjustments for every hero it names. */
  send_5000(
    ownHeroes: string,
    ownRecords: Adjustments[],
    enemyHeroes: string,
    enemyRecords: Adjustments[],
    ...cardsEquipmentAndRunes: string[]
  ) {
    for (const [heroes, records] of [
      [ownHeroes, ownRecords],
      [enemyHeroes, enemyRecords],
    ] as const) {
      this.writeString(heroes)
      for (const { heroID, title, index, ...adjustments } of records) this.writeString(JSON.stringify(adjustments))
    }
    for (const text of cardsEquipmentAndRunes.slice(0, 6)) this.writeString(text)
  },
} satisfies WriterGroup

/** Attribute changes of one hero, with the console's own fields, which are not sent. */
type Adjustments = { heroID?: unknown; title?: unknown; index?: unknown } & Record<string, unknown>
