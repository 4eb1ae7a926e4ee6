import type { WriterGroup } from '../MsgSend'

/** Boards, glory road, seasons, mail, news, tasks and the tutorial. */
export const progress = {
  // Boards: 1 crazy, 2 adventure, 3 ranked
  send_2029: 'byte board, int page',
  send_2028: 'byte board, int uid', // profile of a player on a board
  // The player's own place: 1 ranked, 2 wins, 3 adventure, 4 battles
  send_2030: 'byte board',
  send_2031: 'byte board', // claim the daily reward
  send_2033: 'byte board', // can the daily reward be claimed?
  // Older boards
  send_2020: 'int page, byte count',
  send_2021: 'int page, byte count',
  send_2025: 'int page, byte count',
  send_2022: '',
  send_2023: '',
  send_2026: '',
  send_2027: 'int uid',

  // Glory road and seasons. Rewards are plain (1) or of the privilege (2).
  send_2341: 'int rewardId, byte type', // claim a reward
  send_2342: 'byte type, int rewardId', // claim an extra reward
  send_2343: 'int rewards*(int id, byte type)', // claim all rewards
  send_2346: '', // the final box
  send_2347: '', // claim the final box
  send_2348: '', // rewards claimed
  send_2349: '', // is the privilege open?
  send_2350: '', // open the privilege
  send_2345: '', // the seasons
  send_6901: '', // silver stars
  send_7950: '', // wins in the ranked mode with hero pick

  // Mail
  send_2711: '', // number of pages
  send_2710: 'int page', // from 0
  send_2740: '', // is there new mail?
  send_2720: 'string mailId', // mark as read
  send_2730: 'string mailId', // claim what a mail holds
  send_2741: 'string mailId', // delete a mail
  send_2742: 'int mails*(string id)', // claim what several mails hold
  send_2743: 'int mails*(string id)', // delete several mails

  // News
  send_5004: '', // likes left
  send_5005: 'int page', // world news, from 1
  send_5010: 'int page', // the player's own news
  send_5006: 'int eventId', // like
  send_5003: 'int eventId', // challenge the headline again
  send_5007: 'int eventId', // claim the headline's reward
  send_5008: '', // headline reward that waits to be claimed
  send_5011: '',

  // Tasks
  send_2500: '', // all tasks
  /** Claim a task's reward, doubled or plain. The plain claim says that no video was watched. */
  send_2510(taskId: number, doubled: number, videoType = 1) {
    this.writeInt(taskId)
    this.writeByte(doubled)
    this.writeByte(videoType)
  },
  send_2012: 'byte type', // claim a task's reward, older form
  send_2520: 'int taskLevel', // how many players completed it
  send_2530: 'int taskLevel',
  send_2540: 'byte taskLevel', // replace a task by another

  // Tutorial
  send_2090: 'int step', // step reached
  send_2091: 'int step', // claim the reward of a step
  send_2092: 'byte route',
  send_3583: 'string step', // step of the bounty tutorial
  // How often each explanation was opened, then one more opening of each
  send_7900: '',
  send_7901: '', // supplies
  send_7902: '', // fight bag
  send_7903: '', // hero pick
  send_7904: '', // match
  send_7905: '', // adventure map
} satisfies WriterGroup
