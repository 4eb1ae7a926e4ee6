import { Data } from '../../data/Data'
import type { LineupHero } from '../../data/player'
import type { WriterGroup } from '../MsgSend'

/** Decks, heroes with their skins and cards, and the bag. */
export const decks = {
  send_2065: '', // all decks
  send_2067: 'int deckIndex', // switch to a deck
  send_2068: 'int @deck, int heroes*(int id, byte position)', // heroes of the deck in use
  send_2063(deckIndex: number, heroId: number, position: number) {
    this.writeByte(deckIndex)
    this.writeByte(position)
    this.writeInt(heroId)
  },
  send_2066: 'byte deckIndex, byte position', // empty a slot
  send_2064: 'int position, int id', // change the commander skill
  send_2834: '', // deck slots opened
  send_2835: 'byte currency', // open a deck slot, for gold (1) or a universal ticket (7)
  send_2836: 'int deckIndex, string name',
  send_2837: 'int uid', // are this player's decks public?
  send_2828: 'int uid, int deckIndex', // another player's deck
  send_2838: 'int deckIndex', // share a deck
  send_2840: 'int deckIndex', // stop sharing a deck
  send_2846: 'int deckIndex', // is it shared, and how popular
  send_2839: 'int page, int authorUid', // shared decks; author 0: all
  send_2841: 'int ownDeckIndex, int sharerUid, int sharerDeckIndex', // take over a shared deck
  send_2842: 'byte propIndex', // use a deck item
  send_2843: 'byte propIndex', // give a deck item back
  send_2844: '', // how often deck items were used
  send_2847: '', // deck items bought

  /** Paste a copied lineup into a deck. */
  send_2829(deckIndex: number, heroes: LineupHero[]) {
    heroes.sort((a, b) => a.position - b.position)
    this.writeInt(deckIndex || Data.user.battleIndex)
    this.writeByte(heroes.length)
    for (const { id, position, skinIndex, runeArr, talentArr = [] } of heroes) {
      this.writeInt(id)
      this.writeByte(position)
      this.writeString(skinIndex || '0')
      this.writeString(runeArr?.[0] ?? '')
      this.writeByte(talentArr.length)
      for (const card of talentArr) {
        this.writeInt(card.id)
        this.writeByte(card.position)
      }
    }
  },

  // Heroes, skins and cards. A hero is viewed in the player's decks (0), in the bounty (1) or without cards (2).
  send_2845: 'int heroId, string price', // buy a hero; the price is currency|amount
  send_2008: '', // hero fragments
  send_2042: 'int heroId', // make a hero of its fragments
  send_2950: 'int heroId, int @deck', // skins of a hero
  send_2951: 'int heroId, string skinIndex', // unlock a skin
  send_2952: 'int heroId, string skinIndex, int @deck', // wear a skin
  send_2820: 'byte kind, int heroId, int deck|@deck', // cards that a hero carries
  send_2821: 'int heroId', // cards that a hero could carry
  send_2822: '', // cards owned
  send_2826: 'int heroId, int cardId', // make a card
  send_2827: 'int heroId, int cardId', // break a card down
  send_2811: 'byte kind, int heroId, int deckIndex, byte cards*(byte position, int id)', // all cards of a hero
  send_2800: 'byte kind, int heroId, byte slot, int cardId', // put a card on
  send_2810: 'byte kind, int heroId, int cardId', // take a card off
  send_2825: '',
  send_7100: '', // blessings used
  send_7101: 'int blessingId', // make a blessing

  // Bag
  send_2040: 'int itemId', // open a box
  send_2041: 'int itemId', // use an item
  send_2043: '', // open a box for gold
  send_2044: '', // double what was in the last box
  send_2051: '', // more bag slots
  send_2073: 'int itemId, int count', // sell items
} satisfies WriterGroup
