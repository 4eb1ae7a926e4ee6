/*
 * Plays the shop on a headless stage: a test opens a scene or panel, feeds it server messages
 * through answer, taps with hand, and compares what is drawn, what was noted and what the player
 * owns. The shared list done holds requests and calls of Control in their order, so forget() comes
 * before an action whose entries are compared in full. Names and prices are read from Data.prop,
 * which lets the expectations follow the item table.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { amountOf } from '../../data/prices'
import type { DisplayNode, Label, List } from '../../engine'
import type { Hand } from '../../engine/headless'
import { AppConfig } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { readers } from '..'
import { done, forget, listen, openLobby, show } from '../fixture'
import type { GloryMallScene } from './GloryMallScene'
import type { GoodsPanel } from './GoodsPanel'
import type { ItemMallGoods } from './ItemMallGoods'
import type { MallScene } from './MallScene'
import type { Refresh } from './Refresh'

const answer = listen(readers)
/**
 * The ids stand in the order of the names on the left. FREE_PACK must keep a price of 0, as the
 * tests of free goods rest on it.
 */
const [FREE_PACK, PACK, SKIN, TOWER, EMOTE, GOLD, MEDALS, FRAME] = [
  100300, 100302, 105101, 106003, 200005, 100101, 500011, 107001,
]
/**
 * The item table has no row for this id, so read_2077 drops it from the offers.
 */
const UNKNOWN = 999_999
/**
 * An item without a row or a price counts as 0, so a mistyped id does not raise an error here.
 */
const priceOf = (id: number) => amountOf(Data.prop[id]?.price)?.number ?? 0
const nameOf = (id: number) => Data.prop[id]?.name
/** Amount of the money that an item holds. */
const holds = (id: number) => amountOf(Data.prop[id]?.useResult)?.number ?? 0

const offers = { packs: [FREE_PACK, PACK], limited: [SKIN, TOWER], emotes: [EMOTE] }

let hand: Hand
/** Answers every question with yes, after noting it. */
const sure = (text: string, yes?: () => void) => {
  done.push(`tips ${text}`)
  // Runs within the call, so a confirmed request is already noted when the tap returns.
  yes?.()
}

beforeEach(() => {
  hand = openLobby()
  Object.assign(Control, { tips: sure })
  // Each currency starts at another amount, so a purchase that touches the wrong one shows up in
  // wealth().
  Object.assign(Data.user, { medal: 50_000, gold: 100, glory: 10_000, us: 3 })
  Data.timerUtils.start()
  // MallScene reads this in onAwake and detaches the block for real money if it is 0, so it has to
  // be set before the scene opens.
  AppConfig.mallSellMedal = 1
})
afterEach(() => {
  // Removes whichever replacement was assigned last; some tests put one of their own over sure.
  Reflect.deleteProperty(Control, 'tips')
  AppConfig.mallSellMedal = 0
})

/**
 * The scene comes first and the offers second, because the blocks fill their lists from the events
 * that the answer to 2077 sets off.
 */
const openMall = (section?: string) => {
  const scene = show<MallScene>('MallScene', section)
  answer(2077, offers)
  hand.step()
  return scene
}
const named = <T extends DisplayNode>(node: DisplayNode, name: string) => node.child(name) as T
/**
 * showPrice writes either a bare text or an amount beside an icon. Joining both labels reads the
 * price in either form.
 */
const textOf = (tag: DisplayNode) => ['txt', 'txt_cost'].map(name => named<Label>(tag, name).text).join('')
/**
 * Blocks are found by the name of their class, which the type checker does not watch: renaming a
 * class in blocks.ts breaks these tests at run time only.
 */
const block = (scene: MallScene, name: string) =>
  scene.panel.children.find(child => child.constructor.name === name) as DisplayNode & { list: List }
const cells = (scene: MallScene, name: string) => block(scene, name).list.cells as ItemMallGoods[]

describe('the stall', () => {
  it('shows every zone with its prices', () => {
    const scene = openMall()
    // Opening has sent 2070 and 2077, but answer leaves only its own effects in the list. Empty
    // means that showing the offers asks the server for nothing more.
    expect(done).toEqual([])
    const shown = (name: string) => cells(scene, name).map(cell => `${cell.txt_name.text} ${textOf(cell.c_res)}`)
    const written = (...ids: number[]) => ids.map(id => `${nameOf(id)} ${priceOf(id)}`)
    expect(shown('ItemMallTime')).toEqual(written(SKIN, TOWER))
    // The badge is for hero skins alone, so the skin has it and the tower does not.
    expect(cells(scene, 'ItemMallTime').map(({ ei }) => ei.visible)).toEqual([true, false])
    expect(shown('ItemMallCard')).toEqual([`${nameOf(FREE_PACK)} 免费`, ...written(PACK)])
    // ShelfGoods leaves the name of an emote empty, so just the space and the price remain.
    expect(shown('ItemMallFace')).toEqual([` ${priceOf(EMOTE)}`])
    expect(shown('ItemMallRes')).toContain(written(GOLD)[0])
    // These goods come from the shop's own table and not from the message. The counter 6 is the
    // zone that their panel gets.
    expect(block(scene, 'ItemMallInvest').list.array).toContainEqual({ counter: 6, id: MEDALS })
  })

  it('has shelves for all packs, and none that stays empty', () => {
    const scene = openMall()
    answer(2077, { ...offers, packs: Array(4).fill(PACK) })
    // Four packs fit on one shelf. An empty list would give two, the number for a shop whose packs
    // are not known yet.
    expect(named<List>(block(scene, 'ItemMallCard'), 'shelves').array).toHaveLength(1)
    answer(2077, { ...offers, packs: Array(9).fill(PACK) })
    // The ninth pack lies on the last shelf, which the tap reaches only if the block has grown
    // with its shelves. The 2 in the result is the zone of packs.
    scene.panel.scroll.value = block(scene, 'ItemMallCard').y
    forget()
    hand.tap(cells(scene, 'ItemMallCard')[8].icon)
    expect(done).toEqual(['showMallGoodsInfoPanel 2'])
  })

  it('says where it has nothing to offer today, or only goods of a later release', () => {
    const scene = openMall()
    const none = () => ['ItemMallTime', 'ItemMallFace'].map(name => named<Label>(block(scene, name), 'txt_none').text)
    expect(none()).toEqual(['', ''])
    // Unknown ids are filtered out while reading, so a zone with nothing else looks the same as an
    // empty one. Resources come from the shop's table and stay on sale.
    answer(2077, { packs: [UNKNOWN], limited: [UNKNOWN], emotes: [] })
    expect(cells(scene, 'ItemMallCard')).toEqual([])
    expect([...none(), block(scene, 'ItemMallRes').list.array.length > 0]).toEqual(['暂无商品', '暂无商品', true])
  })

  it('asks for offers and refreshes whenever it opens, and keeps its blocks where they are', () => {
    const scene = openMall()
    const places = () => scene.panel.children.map(({ y }) => y)
    // Opening the shop a second time has to give the same places; offsets must not add up.
    const first = places()
    sceneLayer.remove(scene)
    forget()
    show('MallScene', 'invest')
    expect(done).toEqual(['wait', '2070', '2077'])
    expect([places(), scene.panel.scroll.value > 0]).toEqual([first, true])
  })

  it('sells no medals where the server forbids it', () => {
    AppConfig.mallSellMedal = 0
    const scene = openMall('invest')
    // Five of the six blocks are left. addParam does not scroll, because the detached block has no
    // parent.
    expect([scene.panel.children.length, scene.panel.scroll.value]).toEqual([5, 0])
  })

  it('leads from goods to their panel, also from tickets', () => {
    const scene = openMall()
    forget()
    hand.tap(cells(scene, 'ItemMallTime')[1].icon)
    // The number is the zone: 3 for limited offers, and 0 for the tickets below.
    expect(done).toEqual(['showMallGoodsInfoPanel 3'])
    scene.panel.scroll.value = block(scene, 'ItemMallUs').y
    forget()
    hand.tap(block(scene, 'ItemMallUs'))
    expect(done).toEqual(['showMallGoodsInfoPanel 0'])
  })

  it('counts down until free goods can be taken again, also while the player is elsewhere', () => {
    const scene = openMall()
    const [free] = cells(scene, 'ItemMallCard')
    // In order: the time left, whether the picture can be pressed, and whether the cell carries
    // its badge.
    const state = () => [free.txt_cd.text, free.icon.mouseEnabled, free.c.component(Img_Origin) !== undefined]
    expect(state()).toEqual(['', true, true])
    // Set after openMall, since read_2077 puts the time back to 0. The event then starts the
    // countdown, and 3602 seconds less one read 01:00:01.
    Data.shop.no_money_time = 3602
    eventUtils.event(EventName.REFRESH_CD_SHOP)
    hand.run(1000)
    expect(state()).toEqual(['01:00:01', false, false])
    sceneLayer.remove(scene)
    // The timer belongs to Data.timerUtils and not to the scene. The 2 becomes 1 while the shop is
    // closed and 0 after it has opened again, where the countdown removes itself.
    Data.shop.no_money_time = 2
    hand.run(1000)
    show('MallScene')
    hand.run(1000)
    expect([state(), Data.shop.no_money_time]).toEqual([['', true, true], 0])
  })

  it('changes its goods for a video, as often as is allowed today', () => {
    // With this set, the request for new goods follows within the same tap on the video button.
    Data.user.videoVip = 1
    const scene = openMall()
    // read_2070 raises the -1 to 0, so the emotes show no refresh left and their button sends
    // nothing.
    answer(2070, { videoLimited: 1, videoEmote: -1 })
    const [limited, emotes] = ['ItemMallTime', 'ItemMallFace'].map(
      name => (block(scene, name) as unknown as { refresh: Refresh }).refresh,
    )
    forget()
    hand.tap(limited.btn_u_video)
    // Only the last two entries count, as the video may note some of its own before them.
    expect([limited.txt_surp.text, done.slice(-2)]).toEqual(['今日剩余1次', ['wait', '2074 1']])
    scene.panel.scroll.value = block(scene, 'ItemMallFace').y
    forget()
    hand.tap(emotes.btn_u_video)
    expect([emotes.txt_surp.text, done]).toEqual(['今日剩余0次', []])
    hand.tap(emotes.btn_explain)
    expect(emotes.tips.parent).toBe(emotes)
    hand.run(50)
    hand.tap(540, 1000)
    expect(emotes.tips.parent).toBeUndefined()
    // an answer takes off every wait mark, so nothing can be bought before that to 2070 has come
    expect(answer(2074, { code: 1 })).toEqual(['removeWait', 'wait', '2070', '2077'])
    expect(answer(2070, { videoLimited: 0, videoEmote: 0 })).toEqual(['removeWait'])
    // whoever has left the shop meanwhile waits for neither
    sceneLayer.remove(scene)
    // zoneRefreshed still sends both requests when the shop is closed, but puts up no wait mark.
    // The answer to 2070 then leaves the marks of other scenes alone.
    expect(answer(2074, { code: 1 })).toEqual(['removeWait', '2070', '2077'])
    expect(answer(2070, { videoLimited: 0, videoEmote: 0 })).toEqual([])
  })

  it.each([
    ['are asked for again if the line was lost before', offers, ['2074 1']],
    ['are not asked for again if the server has brought them', { ...offers, limited: [TOWER] }, []],
  ])('the new goods of a video %s', (_, afterLogin, expected) => {
    Data.user.videoVip = 1
    const scene = openMall()
    answer(2070, { videoLimited: 2, videoEmote: 0 })
    hand.tap((block(scene, 'ItemMallTime') as unknown as { refresh: Refresh }).refresh.btn_u_video)
    // A new login is played as fresh offers followed by READ_AGAIN. The offers have to come first,
    // because the ids are compared at the moment of that event.
    answer(2077, afterLogin)
    forget()
    eventUtils.event(EventName.READ_AGAIN)
    // The open shop answers the same event with 2070, so the other requests are filtered out.
    expect(done.filter(request => request.startsWith('2074'))).toEqual(expected)
  })
})

describe('the goods panel', () => {
  const open = (zone: number, id?: number) => {
    sceneLayer.remove('MallGoodsInfoPanel')
    // Zone 6 gets an offer, the other zones a row of the item table. Without an id the panel gets
    // undefined and shows the card or hero offered as new.
    const goods = zone === 6 ? { id, counter: 6 } : id && Data.prop[id]
    const panel = show<GoodsPanel>('MallGoodsInfoPanel', goods || undefined, zone)
    hand.run(400)
    forget()
    return panel
  }

  // Tickets send no id, packs send theirs with a 0 for "no video", and the remaining zones send
  // the id alone.
  it.each([
    [0, 100011, ['2088']],
    [2, PACK, [`2081 ${PACK} 0`]],
    [3, SKIN, [`2082 ${SKIN}`]],
    [4, EMOTE, [`2084 ${EMOTE}`]],
    [5, GOLD, [`2085 ${GOLD}`]],
  ])('buys with the request of zone %i', (zone, id, request) => {
    hand.tap(open(zone, id).btn_buy)
    expect(done).toEqual([`tips 确定购买【${nameOf(id)}】吗？`, 'wait', ...request])
  })

  it('sends nothing unless the player is sure', () => {
    // This replacement never calls its second argument, and all sending happens inside that
    // callback.
    Object.assign(Control, { tips: () => {} })
    hand.tap(open(2, PACK).btn_buy)
    expect(done).toEqual([])
  })

  it('gives free goods for a video, but not again for a while', () => {
    Data.user.videoVip = 1
    const panel = open(2, FREE_PACK)
    const shown = () => [panel.btn_u_video, panel.btn_cd, panel.btn_buy].map(({ visible }) => visible)
    expect(shown()).toEqual([true, false, false])
    hand.tap(panel.btn_u_video)
    expect(done.slice(-3)).toEqual([`tips 确定购买【${nameOf(FREE_PACK)}】吗？`, 'wait', `2081 ${FREE_PACK} 1`])
    Data.shop.no_money_time = 90
    expect(open(2, FREE_PACK).btn_cd.label).toBe('00:01:30')
    // shown() still reads the panel from the first opening, so this holds only if opening it again
    // gives the same instance.
    expect(shown()).toEqual([false, true, false])
    Data.shop.no_money_time = 0
    eventUtils.event(EventName.UPDATE_SHOP_COUNT_DOWN_TIME)
    expect(shown()).toEqual([true, false, false])
  })

  it('keeps free goods for a player who has watched the video and is not sure yet', () => {
    Data.user.videoVip = 1
    const panel = open(2, FREE_PACK)
    // The player does not agree, so isWatched stays true. The second tap therefore notes no 2600
    // and comes straight to the question.
    Object.assign(Control, { tips: () => {} })
    hand.tap(panel.btn_u_video)
    expect(done).toContain('2600')
    forget()
    Object.assign(Control, { tips: sure })
    hand.run(500)
    hand.tap(panel.btn_u_video)
    expect(done).toEqual([`tips 确定购买【${nameOf(FREE_PACK)}】吗？`, 'wait', `2081 ${FREE_PACK} 1`])
  })

  it('offers a new hero or card with a look at it', () => {
    // 110601 is a hero and 10305 a card. Both reach the panel through Data.shop, as open(1) passes
    // no goods.
    Object.assign(Data.shop, { sellId: 110601, sellType: 1, sellNumber: 500 })
    let panel = open(1)
    expect([panel.hero.visible, panel.card.visible, textOf(panel.btn_yellow)]).toEqual([true, false, '500'])
    hand.tap(panel.btn_blue)
    expect(done).toEqual(['showHeroInfoPanel'])
    Data.shop.sellId = 10305
    panel = open(1)
    expect([panel.hero.visible, panel.card.visible]).toEqual([false, true])
    hand.tap(panel.btn_blue)
    hand.tap(panel.btn_yellow)
    expect(done).toEqual(['showTalentInfoPanel', 'tips 确定购买【卡牌】吗？', 'wait', '2072'])
    // nothing of it lies over the next goods
    panel = open(2, PACK)
    expect([panel.hero.visible, panel.card.visible, panel.icon.visible]).toEqual([false, false, true])
  })

  it('leaves goods for real money to the store', () => {
    // Zone 6 leaves buy before the question and the wait mark, so the message about the device is
    // the only entry.
    hand.tap(open(6, MEDALS).btn_buy)
    expect(done).toEqual(['sTips 设备不允许进行交易'])
  })
})

describe('purchases', () => {
  const [close, ok] = ['removeMallGoodsInfoPanel', 'sTips 购买成功']
  // Order matters, as tests pick by index: 0 is medals, 1 gold, 2 tickets, 3 glory.
  const wealth = () => [Data.user.medal, Data.user.gold, Data.user.us, Data.user.glory]

  it('a pack lies in the bag until it opens', () => {
    // The first wait mark goes with the answer, and read_2081 puts up another for the opening.
    // There is no tip of success, because its table of tips has no entry for code 1.
    expect(answer(2081, { code: 1, itemId: PACK })).toEqual([close, 'removeWait', 'wait'])
    expect([wealth()[0], Data.bag[PACK]?.num]).toEqual([50_000 - priceOf(PACK), 1])
    // The pack opens after 350 ms: at 340 nothing new is noted, at 360 the requests are out.
    hand.run(340)
    expect(done).toHaveLength(3)
    hand.run(20)
    expect([done.slice(3), Data.temporary.openBoxID]).toEqual([['2077', 'wait', `2040 ${PACK}`], PACK])
  })

  it('cosmetics become the player’s own, and money bags are used at once', () => {
    expect(answer(2082, { code: 1, itemId: SKIN })).toEqual([close, 'removeWait', ok])
    answer(2084, { code: 1, itemId: EMOTE })
    expect(answer(2085, { code: 1, itemId: GOLD }).slice(3)).toEqual(['wait', `2041 ${GOLD}`])
    expect(wealth()[0]).toBe(50_000 - priceOf(SKIN) - priceOf(EMOTE) - priceOf(GOLD))
    expect([Data.usedSkinArr[110201]?.openSkinArr, Data.fcdUtils.haveList]).toEqual([['1'], [EMOTE]])
    answer(2041, { code: GOLD })
    // The answer to 2085 only takes the medals. The gold arrives with the answer to 2041, the
    // request that uses the bag.
    expect(wealth()[1]).toBe(100 + holds(GOLD))
  })

  it('tickets are credited with the purchase', () => {
    // read_2088 checks the code before it closes the panel, unlike readPurchase. So closing comes
    // last here and is absent after the refusal below.
    expect(answer(2088, { code: 1 })).toEqual(['removeWait', ok, close])
    const { usCounter } = Data.shop
    expect(wealth()).toEqual([50_000 - priceOf(usCounter), 100, 3 + holds(usCounter), 10_000])
    expect(answer(2088, { code: -1 })).toEqual(['removeWait', 'sTips 勋章不足'])
  })

  it('glory buys head frames and towers', () => {
    const panel = 'removeGloryMallGoodsInfoPanel'
    expect(answer(7600, { code: 1, itemId: FRAME })).toEqual([panel, 'removeWait', ok, `showGetProp  ${FRAME} 1`])
    expect([wealth()[3], Data.user.headObject]).toEqual([10_000 - priceOf(FRAME), [FRAME]])
    // read_7600 closes its panel before it reads the code, so a refusal closes it as well.
    expect(answer(7600, { code: -2 })).toEqual([panel, 'removeWait', 'sTips 已拥有'])
  })

  it('the new-card offer makes room for the next one', () => {
    Object.assign(Data.shop, { sellId: 10305, sellType: 1, sellNumber: 30 })
    // 100 gold less the price of 30 leaves 70, and nextOfferId becomes the new sellId.
    answer(2072, { code: 1, itemId: 10305, nextOfferId: 110601 })
    expect([Data.illUsedArr, Data.shop.sellId, wealth()[1]]).toEqual([[10305], 110601, 70])
    answer(2072, { code: 1, itemId: 110601, nextOfferId: 0 })
    expect(Data.newHeroArr).toEqual([110601])
    // The text for -1 is put together from the name of the currency in sellType, which is gold in
    // this test.
    expect(answer(2072, { code: -1 })).toEqual([close, 'removeWait', 'sTips 金币不足'])
  })

  it.each<[keyof Replies, number, string]>([
    [2071, -1, '视频次数不足'],
    [2074, -1, '刷新次数不足'],
    [2075, -1, '金币不足'],
    [2081, -3, '物品尚未冷却'],
    [2082, -3, '已拥有'],
    [2084, -4, '重复购买'],
    [2085, -2, '勋章不足'],
  ])('a refusal of %i with %i says why, and takes nothing', (id, code, tip) => {
    const before = wealth()
    // Readers of purchases first note the closed panel and the removed wait mark, so the tip is
    // the last entry.
    expect(answer(id, { code } as never).at(-1)).toBe(`sTips ${tip}`)
    expect(wealth()).toEqual(before)
  })
})

it('the tower of the glory shop is as high as what it sells, and shows the glory left', () => {
  const open = () => show<GloryMallScene>('GloryMallScene')
  const scene = open()
  const places = () => scene.panel.children.map(({ y, height }) => [y, height])
  const [balance, towers, frames] = scene.panel.children as (DisplayNode & { txt_glory: Label; list: List })[]
  const first = places()
  expect([towers.list.cells.length, frames.list.cells.length, frames.height > towers.height]).toEqual([3, 5, true])
  // 10 is the gap between two blocks, so the frames begin right below the towers whatever height
  // those have.
  expect(frames.y).toBe(towers.y + towers.height + 10)
  sceneLayer.remove(scene)
  open()
  expect([places(), balance.txt_glory.text]).toEqual([first, '10,000'])
  answer(7600, { code: 1, itemId: FRAME })
  // The balance has to change while the scene stays open. The English format puts a comma between
  // thousands, as in 10,000.
  expect(balance.txt_glory.text).toBe((10_000 - priceOf(FRAME)).toLocaleString('en'))
  forget()
  const [cell] = towers.list.cells as ItemMallGoods[]
  hand.tap(cell.icon)
  expect(done).toEqual(['showGloryMallGoodsInfoPanel gloryCounter'])
  const panel = show<GoodsPanel>('GloryMallGoodsInfoPanel', Data.prop[FRAME])
  hand.run(400)
  hand.tap(panel.btn_buy)
  // The first entry is the call from the tap on the cell, which was checked above.
  expect(done.slice(1)).toEqual([`tips 确定购买【${nameOf(FRAME)}】吗？`, 'wait', `7600 ${FRAME}`])
})
