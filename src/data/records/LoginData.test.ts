/*
 * Saves an identity through one instance and reads it back through another, then checks ages
 * against a set date.
 */
import { beforeEach, expect, it } from 'vitest'
import { startHeadless } from '../../engine/headless'
import { LoginData } from './LoginData'

let hand: ReturnType<typeof startHeadless>

beforeEach(() => {
  hand = startHeadless()
})

it('finds the identity again after a restart, until the player logs out', () => {
  const login = new LoginData()
  const identity = { type: 2, openid: 'a', nickName: '甲', headUrl: '0', sex: 1, mobile: '13800000000' }
  Object.assign(login, identity)
  login.savelocal()

  const next = new LoginData()
  next.initlocal()
  expect(next).toMatchObject(identity)
  expect(next.logined).toBe(true)

  next.clearlocal()
  // This instance still holds the identity in memory, so the cleared storage has to overwrite it.
  login.initlocal()
  expect(login.logined).toBe(false)
  expect(login.mobile).toBe('')
})

it.each([
  ['110101199006109999', 35],
  ['110101199006119999', 34],
  ['110101850701999', 39],
])('reads the age from %s', (code, age) => {
  // Months count from 0, so today is 10 June: a birthday on 0610 counts as reached (35), 0611 does
  // not (34).
  hand.wall = new Date(2025, 5, 10).getTime()
  expect(new LoginData().getAgeByIdcode(code)).toBe(age)
})
