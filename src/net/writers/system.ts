import { clock } from '../../engine'
import type { WriterGroup } from '../MsgSend'

/** Delivery, version, language, and the player's profile, invitations and emotes. */
export const system = {
  send_99: 'int key', // acknowledge a message
  send_998() {
    this.writeLong(clock.wall)
  },
  send_1041: 'string version', // which game server serves this version?
  send_10001: '', // the currencies as the server has them
  send_2410: '', // the announcement
  send_7801: 'string language', // "cn" or "tc"

  send_2013: 'int uid', // another player's profile
  send_2330: 'string nickName, string headUrl, byte sex', // profile from the mini-game host
  send_6501: '', // how often the name was changed
  send_6502: 'byte type, string nickName', // change the name
  send_6503: 'int headId', // change the head picture
  send_6001: '', // head frames owned and in use
  send_6002: 'int frameId',
  send_6201: '', // tower skins owned and in use
  send_6202: 'int towerSkinId',

  send_2130: 'int inviterUid', // entered through a shared link, of three kinds
  send_2150: 'int inviterUid',
  send_2170: 'int inviterUid',
  send_2354: 'int inviterUid', // entered through an invitation
  send_2351: '', // invitation rewards
  send_2352: 'int rewardId', // claim an invitation reward

  send_7001: 'int uid', // are this player's emotes blocked?
  send_7002: 'int uid', // block a player's emotes
  send_7003: 'int uid', // unblock a player's emotes
  send_7004: '', // emotes in use and owned
  send_7005: 'byte emotes?*(int id)', // set the emotes in use
} satisfies WriterGroup
