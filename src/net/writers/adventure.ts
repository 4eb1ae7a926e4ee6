import type { WriterGroup } from '../MsgSend'

/** The adventure: run and level-ups, events, island map, records and temple. Difficulty: 1 easy, 2 hard. */
export const adventure = {
  send_20001: '', // state of the run
  send_20002: 'byte isGuide, byte difficulty, int point, int levelId', // challenge a point of the map
  send_20003: 'byte type, byte difficulty', // quick lineup
  send_20004(heroIds: number[]) {
    this.writeString(heroIds.join('|'))
  },
  send_20009: 'byte difficulty', // start a run
  send_20011: '', // settlement of the run
  send_20012: '', // take the settlement's cards
  send_20013: 'byte lineupIndex', // own clear and first clear of a lineup
  send_20014: '', // lineup queries left
  send_20015: '', // more lineup queries for a video
  send_20016: '', // the player's records
  send_20017: '', // give up the run
  send_20018: '', // silver coins
  send_20020: 'byte type', // revive
  send_20022: '', // highest difficulty
  send_20023: '', // refresh the settlement's card
  send_20025: 'byte index', // blind-box progress
  send_20028: '', // take several cards of the settlement
  send_20029: '', // refresh the level-up's cards
  send_20030: '', // claim the level-up's reward
  send_20041: '', // developers: finish at once
  send_20042: 'byte runes?*(string id)', // choose the starting runes
  send_20043: '', // refresh the starting runes
  send_20054: '', // how often items were used
  send_20058: 'int cardId', // remove a card at a level-up
  /** Take a card at a level-up, in place of another or of none (0). The server knows how many it offered. */
  send_20059(offeredCardIds: number[], replacedCardId: number) {
    for (const id of offeredCardIds) this.writeInt(id)
    this.writeInt(replacedCardId)
  },
  send_20060: '', // draw one more card, at a level-up

  // Events
  send_20005: '', // all current events
  send_20006: '', // the new event
  send_20007: 'string eventId', // close an event
  send_20008: 'string eventId, string choice?', // act on an event; the choice is JSON text
  send_20010: '', // events of the chapter's start
  send_20019: '', // chapter, and number of events
  send_20021: '', // trainings, blessings and pacts
  send_20024: 'string eventId', // refresh the offer for universal tickets
  send_20045: 'string eventId', // refresh the event

  // Island map
  send_20026: 'string heroIds?, byte index, byte difficulty, int point', // first clear of a point's lineup
  send_20032: 'byte difficulty', // highest point cleared
  send_20034: 'int point, byte difficulty, byte flag',
  send_20035: 'byte difficulty, int island', // claim an island's reward
  send_20036: 'byte difficulty', // rewards claimed
  send_20037: 'byte difficulty, string heroIds', // how long the lineup is protected
  send_20038: 'int point, byte difficulty, byte propIndex', // buy an item
  send_20039: 'int point, byte difficulty, byte propIndex', // sell an item
  send_20040: 'int point, byte difficulty, string price', // refresh the point's lineup
  /** Lock heroes of a point's lineup: the places marked with 1. */
  send_20046(point: number, difficulty: number, marks: Record<number, number>) {
    const locked = Object.keys(marks).filter(index => marks[Number(index)] === 1)
    this.writeInt(point)
    this.writeByte(difficulty)
    this.writeByte(locked.length)
    for (const index of locked) this.writeInt(index)
  },
  send_20047: 'int point, byte difficulty, byte heroes*(int id)', // replace a point's lineup

  // Records and shared strategies
  send_20048: 'string recordId', // share a record
  send_20049: '', // records shared
  send_20050: 'string recordId', // stop sharing
  send_20051: 'int page, int authorUid, string heroIds', // shared records for a lineup; author 0: all
  send_20052: 'string recordId', // follow a record
  send_20053: 'string recordId', // stop following
  send_20055: 'string recordId', // the record followed
  send_20056: 'int page', // popularity of lineups

  // Temple
  send_8001: '', // crystals
  send_8002: '', // levels unlocked
  send_8003: '', // unlock the next level
} satisfies WriterGroup
