/*
 * Plays through the profile views with the lobby fixture: taps go to real nodes, and server
 * answers are fed through the same readers that the lobby registers. What a tap sets off comes
 * back as a list of strings, so requests and dialogs can be compared in order. Each test starts
 * from a fresh lobby in which two heroes are owned.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { LanguageUtils } from '../../data/LanguageUtils'
import type { DisplayNode } from '../../engine'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { getLocal } from '../../framework/utils/storage'
import { done, listen, open, openLobby, tap } from '../fixture'
import { readers } from '.'
import type { ItemUserHead } from './ItemUserHead'
import type { SettingPanel } from './SettingPanel'
import type { UserInfo } from './UserInfo'

const receive = listen(readers)

beforeEach(() => {
  openLobby()
  // Owning exactly two heroes makes the second and third pictures of the grid usable and the
  // fourth one missing.
  for (const hero of Data.heroUtils.heroActual.slice(0, 2)) hero.have = true
  Data.user.headUrl = '0'
})
afterEach(() => {
  // One test switches to a mini-game platform; without this, the tests after it would run as one.
  Object.assign(config, { platform: 'app' })
})

it('an owned picture can be used; a missing one says how to get it until the next press', () => {
  const info = open<UserInfo>('UserInfo')
  const [emblem, first, second, missing] = [...info.grid.children] as ItemUserHead[]
  // An offer counts only while its frame is visible and its button still hangs in a parent, so a
  // detached button is no offer.
  const offers = () => [emblem, first, second, missing].map(head => head.frame.visible && Boolean(head.btn_use.parent))
  expect(emblem.used.visible).toBe(true)
  tap(emblem.headImg)
  expect(offers()).toEqual([false, false, false, false])
  tap(first.headImg)
  tap(second.headImg)
  expect(offers()).toEqual([false, false, true, false])
  tap(missing.headImg)
  expect([...offers(), info.txt_tips.text]).toEqual([
    ...[false, false, false, false],
    `获得${missing.txt_name.text}后解锁`,
  ])
  tap(first.headImg)
  expect(info.tips.parent).toBeUndefined()
  expect(tap(first.btn_use)).toEqual(['wait', `6503 ${Data.heroUtils.heroActual[0].id}`])
  // Only the accepted answer moves the mark from the emblem to the hero; the request alone changes
  // nothing here.
  receive(6503, { code: 1 })
  expect([emblem.used.visible, first.used.visible]).toEqual([false, true])
})

it('a picture at the lower edge comes into view, and what explains it points at it', () => {
  const hand = openLobby()
  const { grid, panel, tips } = open<UserInfo>('UserInfo')
  const head = grid.children[16] as ItemUserHead
  const { headImg } = head
  tap(headImg)
  hand.run(300)
  // After the scroll, the lower edges of the picture and of the panel must meet on the stage.
  expect(head.toStage({ x: 0, y: head.height }).y).toBeCloseTo(panel.toStage({ x: 0, y: panel.height }).y)
  expect(tips.toStage({ x: 0, y: -10 }).y).toBeCloseTo(headImg.toStage({ x: 0, y: headImg.height }).y)
})

it('a name that was changed once stays', () => {
  Data.user.nameChangeTime = 1
  expect(tap(open<UserInfo>('UserInfo').btn_name)).toEqual([])
  Data.user.nameChangeTime = 0
  eventUtils.event(EventName.UPDATE_PLAYER_INFO)
  // The view is still open, so it is fetched from the layer instead of being opened again; the
  // event alone must have revived the button.
  expect(tap(sceneLayer.get<UserInfo>('UserInfo')?.btn_name as DisplayNode)).toEqual(['showAppChangeName'])
})

it('music and sound switches are kept, and only visitors are asked to bind an account', () => {
  Data.login.type = Data.login.VISITOR_PLATFORM
  const { visitor } = open<UserInfo>('UserInfo')
  expect(visitor.visible).toBe(true)
  const panel = open<SettingPanel>('SettingPanel')
  const { height } = panel.frame
  // The first round switches both off and the second switches them on again, which is why the
  // volumes end at 1.
  for (const state of ['close', 'open']) {
    tap(panel.btn_music)
    tap(panel.btn_sound)
    expect([getLocal('vesk_rider_music'), getLocal('vesk_rider_sound')]).toEqual([state, state])
  }
  expect([sound.musicVolume, sound.soundVolume]).toEqual([1, 1])
  Data.login.type = Data.login.MOBILE_PLATFORM
  eventUtils.event(EventName.UPDATE_PLAYER_INFO)
  expect([visitor.visible, panel.btn_bind.visible, panel.frame.height < height]).toEqual([false, false, true])
})

it('a mini-game in one language corrects a stored choice of another', () => {
  LanguageUtils.save(LanguageUtils.list[1])
  // The second language is in storage while Chinese is running, so the two disagree before the
  // panel opens.
  LanguageUtils.language = LanguageUtils.CHINESE
  Object.assign(config, { platform: 'wxgame' })
  const panel = open<SettingPanel>('SettingPanel')
  expect([panel.btn_language.visible, panel.btn_quit.visible]).toEqual([false, false])
  expect([getLocal('local_saved_language'), done]).toEqual(['zh-CN', []])
})

it('a player can sign out', () => {
  expect(tap(open<SettingPanel>('SettingPanel').btn_quit)).toEqual(['signOut'])
})
