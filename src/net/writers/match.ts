import { Data } from '../../data/Data'
import type { WriterGroup } from '../MsgSend'

/** Finding and entering a match: queue, friend rooms, hero pick and the bounty run. */
export const match = {
  send_2400: 'byte mode|@mode', // is a room of this mode running?

  /** Start matching. The screens of the match see from the room whether it is a tutorial match. */
  send_3001(mode: number, isGuide = 0) {
    Data.room.isGuide = isGuide === 1
    this.writeByte(mode)
    this.writeByte(isGuide)
  },
  send_3002: '', // cancel matching
  send_3004: '',
  send_3005: 'byte realPlayersOnly',
  send_4050: 'byte @mode', // the state of the room

  // Friend rooms
  send_3100: 'byte mode, byte isGuide', // create a room
  send_3110: 'int roomNumber, byte ready, byte @mode', // join a room
  send_3120: 'byte ready, byte @mode',
  send_3130: 'byte @mode', // start the match, as the room's owner
  send_3140: 'byte percent, byte @mode', // loading progress
  send_3150: 'byte @mode', // dissolve or leave the room
  send_3160: '', // add a computer player

  // Hero pick
  send_3171: 'byte mode, byte heroes*(int id)', // confirm the choice
  send_3172: 'byte mode, byte heroes*(int id)', // the choice so far
  send_2848: '', // suggested lineups
  send_2849: '', // lineups in use
  send_2850: 'byte lineups*(string name)', // set the lineups in use
  send_2851: '', // most used heroes

  // Bounty
  send_3500: '', // state of the bounty run
  send_3501: 'byte roomType', // start a run
  send_3510: 'int heroId', // choose a hero
  send_3540: 'string heroIds', // order of the lineup, ids joined by "|"
  send_3550: '', // give up the run
  send_3560: 'byte type', // remove a defeat
  send_3570: '', // claim the reward
  send_3581: 'byte wins', // how many players have fewer wins?
  send_3582: 'byte type', // one more attempt for a video
  send_3584: '', // one more attempt for gold
  send_3586: 'int heroId, int cardId', // choose a hero's card
  send_3587: '', // choose everything left at once
} satisfies WriterGroup
