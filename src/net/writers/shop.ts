import type { WriterGroup } from '../MsgSend'

/** Shop, win boxes and activities. A video flag is 1 when a rewarded video was watched for the request. */
export const shop = {
  send_2070: '', // state of the shop
  send_2077: '', // goods of the shop's zones
  send_2071: '', // refresh
  send_2072: '', // buy in the zone of new cards
  send_2081: 'int goodsId, byte video', // buy a card pack
  send_2082: 'int goodsId', // buy a limited-time offer
  send_2084: 'int goodsId', // buy an emote
  send_2085: 'int goodsId', // buy resources
  send_2083: 'int goodsId', // buy resources, older form
  send_2088: '', // buy the special offer of universal tickets
  send_2074: 'byte video', // refresh the limited-time zone
  send_2087: 'byte video', // refresh the emote zone
  send_2075: 'int goodsId', // buy, older form
  send_2420: 'int goodsId', // buy hero fragments, of two kinds
  send_2421: 'int goodsId',
  send_7600: 'int goodsId', // buy in the glory shop
  send_7200: '', // claim the daily universal tickets
  send_7201: '', // state of the daily universal tickets
  send_7202: '', // buy a random blessing for universal tickets
  send_7203: '', // buy a random card for universal tickets
  send_7204: '', // buy a random rune for universal tickets

  // Win boxes
  send_6301: '', // all slots
  send_6302: 'byte slot', // start unlocking
  send_6303: 'byte slot', // open
  send_6304: 'byte video, byte slot', // open after a video
  send_6305: 'byte slot', // throw away
  send_6306: 'byte slot', // unlock for currency

  // Activities
  send_2381: 'int rewardId', // seven-day reward of older accounts
  send_2383: 'int rewardId', // seven-day reward of newer accounts
  send_2004: 'int rewardId, int claimType', // seven-day reward, older form
  send_2009: '', // ten-fold gold
  send_2600: '', // a rewarded video was watched
  send_6102: '', // counts, rewards and pause of the videos
  send_6101: '', // claim the reward of the videos
  send_6103: '', // a video was watched, older form
  send_6601: '', // chapters with a reward to claim
  send_6602: '', // claim the rewards of all chapters
  send_6603: '', // the stories
  send_6604: 'byte type, int storyId, int chapterId', // unlock a clue
  send_6605: '', // pause until the next clue
  send_6606: '', // clues unlocked
  send_6701: '', // the ad-free privilege
  send_6801: '', // growth gift
  send_6802: '',
  send_7501: 'byte day', // claim a limited-time gift
  send_7502: '', // state of the limited-time gifts
  send_7503: '', // state of the limited-time gifts overseas
  send_7504: 'byte giftNumber', // buy a limited-time gift overseas
} satisfies WriterGroup
