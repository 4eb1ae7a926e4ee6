/*
 * Puts letters into an account's mailbox and holds a stock of them for older accounts. New mail
 * goes on top, so adding the stock in its own order, oldest first, leaves the latest letter first
 * in the box.
 */
import type { Account, Mail } from './account'

/**
 * What a letter itself brings; the id, the time and the two flags are set when it is added.
 */
type Letter = Pick<Mail, 'title' | 'text' | 'attachments'>

/** Puts a letter on top of the mailbox. */
export function addMail({ mails }: Account, { title, text, attachments }: Letter, sentAt: number) {
  // One more than the highest id in the box: 3 and 7 give 8. The 0 makes an empty box start at 1,
  // as Math.max without arguments is -Infinity.
  const id = String(1 + Math.max(0, ...mails.map(mail => Number(mail.id))))
  mails.unshift({ id, title, text, attachments, sentAt, read: false, claimed: false })
}

/** What an older account finds in its mailbox, the oldest first. */
export const letters: (Letter & { daysAgo: number })[] = [
  { daysAgo: 28, title: '欢迎', text: '雾港的灯亮了，欢迎你，召唤师。', attachments: [{ id: 1, count: 500 }] },
  { daysAgo: 26, title: '灯塔小报', text: '码头的渡船改在每天清晨出发。', attachments: [] },
  { daysAgo: 21, title: '补偿', text: '昨晚的大雾耽误了航班，请收下这份补偿。', attachments: [{ id: 3, count: 50 }] },
  { daysAgo: 19, title: '灯塔小报', text: '碎灯群礁发现了新的航道。', attachments: [] },
  { daysAgo: 16, title: '周末集市', text: '集市上多出来的万能券，送你几张。', attachments: [{ id: 7, count: 20 }] },
  {
    daysAgo: 14,
    title: '每日勋章',
    text: '今天的视频已经看满，1000勋章送到了。',
    attachments: [{ id: 3, count: 1000 }],
  },
  { daysAgo: 12, title: '灯塔小报', text: '公告栏换上了新的告示，路过时看一眼。', attachments: [] },
  {
    daysAgo: 9,
    title: '老船长的礼物',
    text: '这盒卡牌陪我出过海，现在归你了。',
    attachments: [{ id: 100301, count: 1 }],
  },
  { daysAgo: 7, title: '灯塔小报', text: '请勿在礁石上晾晒渔网。', attachments: [] },
  {
    daysAgo: 4,
    title: '赛季中期奖励',
    text: '赛季过半，感谢你一路同行。',
    attachments: [
      { id: 1, count: 800 },
      { id: 2, count: 300 },
    ],
  },
  {
    daysAgo: 2,
    title: '符文匠人的信',
    text: '新打磨的符文石匣，替我试试手感。',
    attachments: [{ id: 100401, count: 1 }],
  },
  { daysAgo: 1, title: '灯塔小报', text: '今夜有流星，记得抬头。', attachments: [] },
]
