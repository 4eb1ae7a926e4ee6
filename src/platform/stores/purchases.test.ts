/*
 * Drives real-money purchases on a faked phone and compares the logged calls to shell, server and
 * screen with an expected order. A test opens a store, taps goods with AppModules.invest, lets the
 * store speak through `report` and the server through `answer` or `hear`, then reads with since()
 * what was logged after the previous reading. Payments without a verdict and delivered
 * transactions live in modules and outlast a test, so leftovers are dropped with judged(), and a
 * test that checks the use of goods needs its own transaction id. Changing Data.user.uid puts
 * another account on the same phone.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { account } from '../../account/messages'
import { Data } from '../../data/Data'
import { VIPID } from '../../data/records/ShopData'
import { storage } from '../../engine'
import type { Hand } from '../../engine/headless'
import { config } from '../../framework/config'
import { deployment } from '../../framework/deployment'
import { bag } from '../../lobby/bag/messages'
import { receiver } from '../../net/fixture'
import { AppModules } from '../AppModules'
import { calls, openPlatform, phone, report, since } from '../fixture'
import { begunPurchases } from './begunPurchases'
import { mallData } from './mallData'
import { judged, verifyAgain } from './verdicts'

const hear = receiver({ ...account, ...bag })
/**
 * Reads the log right after the reply. Calls logged earlier and not yet read appear in the result
 * too, so read the log first where the exact list matters.
 */
const answer = <Id extends 7700 | 7701>(id: Id, fields: Replies[Id]) => {
  hear(id, fields)
  return since()
}

let hand: Hand

beforeEach(() => {
  hand = openPlatform()
  config.os = true
  // One call drops at most one payment, and only one that was sent in the current login. With none
  // left it changes nothing, so spare calls do no harm.
  for (let i = 0; i < 5; i++) judged()
  Object.assign(mallData, { inited: false, hasLookedBack: true, productId: '', iosItems: [], androidItems: [] })
})

/** The player has signed in, and everything has been read. At the requests that have lapsed the server fails each time. */
function signIn(...lapsed: number[]) {
  // Must come before verifyAgain, which skips payments already sent in the same login. Without it
  // a second signIn() would send nothing.
  Data.delayUtils.clearEvent()
  verifyAgain(lapsed)
}

interface Store {
  /** The store reports a payment. */
  pay(payment: string): void
  /**
   * The exact log entry with which the payment is sent to the server.
   */
  proof(payment: string): string
  /** The server takes a payment, and its goods. */
  grant(payment: string): string[]
  /** The player begins another purchase and cancels it. */
  cancel(): void
}

/** The server fails at one payment until it lapses, and the next login has hardly begun when another one is reported. */
function payAroundLogin({ pay, proof, grant, cancel }: Store) {
  const sent = () => since().filter(call => call.startsWith('send 77'))
  // Compares the last positions of both calls. A log with neither gives -1 > -1, so silence counts
  // as not waiting. Reading uses up the log.
  const isWaiting = () => {
    const done = since()
    return done.lastIndexOf('wait') > done.lastIndexOf('removeWait')
  }
  Data.user.uid = 5
  pay('P1')
  since()
  // Both payment messages count as lapsed, so P1 stays in the queue but is marked instead of sent.
  // The purchase cancelled next must then end its wait, since a lapsed payment no longer holds the
  // player.
  signIn(7700, 7701)
  expect(sent()).toEqual([])
  cancel()
  expect(isWaiting()).toBe(false)

  // A new login has begun, but verifyAgain has not run yet. P2 is therefore sent by its own
  // report, and verifyAgain must leave it alone and send just P1, which gives the order P2, P1.
  Data.delayUtils.clearEvent()
  pay('P2')
  verifyAgain()
  expect(sent()).toEqual([proof('P2'), proof('P1')])
  // Verdicts are matched to payments by the order of sending. P2 was sent first, so this reply
  // removes P2 and leaves P1 open for the next login.
  expect(grant('P2')).toEqual(expect.arrayContaining(BOUGHT))
  // the verdict on the other one is lost with the line
  signIn()
  expect(sent()).toEqual([proof('P1')])
  expect(grant('P1')).toEqual(expect.arrayContaining(BOUGHT))
  signIn()
  expect(since()).toEqual([])
  cancel()
  expect(isWaiting()).toBe(false)
}

/**
 * `deliver` logs these two before it checks whether the transaction was delivered already. They
 * prove that a verdict arrived, not that the goods were used.
 */
const BOUGHT = ['sTips 购买成功', 'removeMallGoodsInfoPanel']

it('the store is not asked before the player has agreed to the documents, and listened to once afterwards', () => {
  phone('ios')
  const asked = () => since().filter(call => call.startsWith('iap'))
  AppModules.init(true)
  expect(asked()).toEqual([])
  storage.set('vesk_rider_agreement', 'true')
  AppModules.init(true)
  AppModules.init(true)
  // The two inits after the agreement share one listener, while the products are queried by both.
  expect(asked()).toEqual(['iap.setTransactionListener', 'iap.getProducts', 'iap.getProducts'])
})

describe('App Store', () => {
  const LISTENER = 'iap.setTransactionListener'
  // State 1 is a completed payment. The tests below also report 0 for one in progress, 2 for a
  // failed, 3 for a restored and 4 for a deferred one.
  const paid = (transactionId: string) => ({ state: 1, productId: '500011', transactionId, receipt: 'R' })

  beforeEach(() => {
    // The dearer product comes first, so the test of the price order fails if the list is kept as
    // received.
    phone('ios', {
      'iap.getProducts': {
        products: [
          { productId: '500011', price: 6, formattedPrice: 'HK$48.00' },
          { productId: '500001', price: 1, formattedPrice: 'HK$8.00' },
        ],
      },
    })
    AppModules.initMallListener()
    AppModules.initMallItems()
    since()
  })

  it('tells its prices, the lowest first', () => {
    expect([AppModules.getPriceById(VIPID), AppModules.getPriceById('500011'), AppModules.getPriceById(7)]).toEqual([
      ...['HK$8.00', 'HK$48.00', ''],
    ])
    expect(mallData.iosItems.map(({ price }) => price)).toEqual([1, 6])
    // The prices are still loaded, but without the overseas edition there is no store to ask, so
    // the text is empty.
    config.os = false
    expect(AppModules.getPriceById(VIPID)).toBe('')
  })

  it('takes money once and gives goods once, however often a payment is reported', () => {
    AppModules.invest(500011)
    report(LISTENER, { state: 0 })
    expect(since()).toEqual(['wait', 'iap.purchase'])
    report(LISTENER, paid('T1'))
    report(LISTENER, paid('T1'))
    // The first report ends the store's wait, sends the payment and waits for the verdict. The
    // second finds the same proof already sent, so it adds a wait and no message.
    expect(since()).toEqual(['removeWait', 'send 7700 500011 T1 R', 'wait', 'wait'])
    const granted = { code: 1, transactionId: 'T1', productId: '500011' }
    expect(answer(7700, granted)).toEqual([
      'removeWait',
      'iap.finishTransaction',
      ...BOUGHT,
      'wait',
      'send 2041 500011',
    ])
    // The transaction is known as delivered, so it is finished again without asking the server or
    // using the goods twice.
    report(LISTENER, paid('T1'))
    expect(since()).toEqual(['removeWait', 'iap.finishTransaction'])
  })

  it('sends a payment that was reported before the login after the login, and again after each lost line', () => {
    // Nobody is logged in yet, so the report puts T2 in the queue without sending it or waiting
    // for it.
    Data.login.reach('connecting')
    report(LISTENER, paid('T2'))
    expect(since()).toEqual(['removeWait'])
    signIn()
    signIn()
    expect(since()).toEqual(['send 7700 500011 T2 R', 'send 7700 500011 T2 R'])
    // A refusal is a verdict as well: it takes T2 out of the queue, and the next login sends
    // nothing.
    expect(answer(7700, { code: -1 })).toEqual(['removeWait'])
    signIn()
    expect(since()).toEqual([])
  })

  it.each([
    ['at once', 5],
    ['at the next start, before anybody has signed in', 0],
    ['at the next start, to somebody else', 6],
  ])('sends a payment to the server only for the account that has paid, reported %s', (_, uid) => {
    Data.user.uid = 5
    AppModules.invest(500011)
    since()
    Data.user.uid = uid
    report(LISTENER, paid('T3'))
    // Account 5 began the purchase, so it remains the payer whoever is signed in at the report.
    // Just the payer is made to wait.
    expect(since().includes('wait')).toBe(uid === 5)
    Data.user.uid = 6
    signIn()
    expect(since()).toEqual([])
    Data.user.uid = 5
    signIn()
    expect(since()).toEqual(['send 7700 500011 T3 R'])
    // T3 is used in all three cases. If it stayed open, the next report would find it by its proof
    // instead of queueing it anew.
    judged()
  })

  it('lets a payment that is approved late wait for its account, although another one has tapped the same goods', () => {
    Data.user.uid = 5
    AppModules.invest(500011)
    report(LISTENER, { state: 4, productId: '500011' })
    Data.user.uid = 6
    AppModules.invest(500011)
    report(LISTENER, { state: 2, errorCode: 2, productId: '500011', transactionId: 'C' })
    AppModules.invest(500011)
    since()
    // Two purchases of the same goods remain: the deferred one of account 5 and the second try of
    // account 6, whose first was cancelled. L1 is credited to 6, who is signed in, and L2 is left
    // for 5.
    for (const payment of ['L1', 'L2']) report(LISTENER, paid(payment))
    expect(since().filter(call => call.startsWith('send'))).toEqual(['send 7700 500011 L1 R'])
    judged()
    Data.user.uid = 5
    signIn()
    expect(since()).toEqual(['send 7700 500011 L2 R'])
    judged()
  })

  it.each([500001, -1])('has the goods used after each login, until the server answers with %i', code => {
    Data.user.uid = 5
    AppModules.invest(VIPID)
    // The code is part of the transaction id because delivered ids outlast a case. With a shared
    // id the second case would count as delivered, and its goods would not be sent for use.
    report(LISTENER, { ...paid(`V${code}`), productId: '500001' })
    answer(7700, { code: 1, transactionId: `V${code}`, productId: '500001' })
    const afterLogin = (uid: number) => {
      Data.user.uid = uid
      signIn()
      return since()
    }
    // The calls run from left to right. Account 6 gets nothing of what 5 has bought, and for 5 the
    // use is requested again at each login while no answer has come.
    expect([afterLogin(6), afterLogin(5), afterLogin(5)]).toEqual([[], ['send 2041 500001'], ['send 2041 500001']])
    hear(2041, { code })
    since()
    expect(afterLogin(5)).toEqual([])
  })

  it('credits each of two payments around a login once, and lets nobody wait for one that has lapsed', () =>
    payAroundLogin({
      pay: payment => report(LISTENER, paid(payment)),
      proof: payment => `send 7700 500011 ${payment} R`,
      grant(payment) {
        const calls = answer(7700, { code: 1, transactionId: payment, productId: '500011' })
        // Answers the use of the goods. Otherwise the next login would request it again, and the
        // log would not be empty at the end.
        hear(2041, { code: 500011 })
        since()
        return calls
      },
      cancel() {
        AppModules.invest(500011)
        report(LISTENER, { state: 2, errorCode: 2, productId: '500011', transactionId: 'C' })
      },
    }))

  // A failed transaction is finished even when no reason is given, whereas a restored or deferred
  // one is left unfinished. The wait ends in all cases, and nothing is sent to the server.
  it.each<[what: string, update: object | undefined, calls: string[]]>([
    ['nothing', undefined, ['removeWait']],
    [
      'a cancelled payment',
      { state: 2, errorCode: 2, transactionId: 'T' },
      ['removeWait', 'sTips 用户取消购买', 'iap.finishTransaction'],
    ],
    [
      'goods that are unknown',
      { state: 2, errorCode: 5, transactionId: 'T' },
      ['removeWait', 'sTips 不是有效商品', 'iap.finishTransaction'],
    ],
    ['a failure without a reason', { state: 2, transactionId: 'T' }, ['removeWait', 'iap.finishTransaction']],
    ['a restored payment', { state: 3 }, ['removeWait']],
    ['one that a parent has to allow', { state: 4 }, ['removeWait']],
  ])('reports %s', (_, update, expected) => {
    report(LISTENER, update)
    expect(since()).toEqual(expected)
  })
})

describe('Google Play', () => {
  const LISTENER = 'googleBilling.startConnection'
  // State 0 is a paid purchase. `proof` expects the same fields in the same order, so a change
  // here has to be made there too.
  const purchase = (state: number, token = 'G') => ({
    originalJson: `{ "purchaseState": ${state}, "purchaseToken": "${token}", "productId": "900902" }`,
    signature: 'S',
  })
  const proof = (token: string) => `send 7701 {"purchaseState":0,"purchaseToken":"${token}","productId":"900902"} S`
  const HISTORY = 'googleBilling.queryPurchaseHistory'
  const FLOW = 'googleBilling.launchBillingFlow'

  function open(history: object = {}, price = '4,99 €') {
    const offer = { formattedPrice: price, priceCurrencyCode: 'EUR' }
    phone('android', {
      'googleBilling.isReady': true,
      'googleBilling.queryProductDetails': {
        productDetailsList: [{ productId: '900902' }, { productId: '900901', oneTimePurchaseOfferDetails: offer }],
      },
      'googleBilling.consume': { status: true },
      [HISTORY]: history,
    })
    AppModules.initMallListener()
    // The store is usable only after this report. The calls made while connecting are dropped from
    // the log, so tests start with an empty one.
    report(LISTENER, { evenType: 'onConnection', status: true })
    since()
  }

  it('credits each of two payments around a login once, and lets nobody wait for one that has lapsed', () => {
    const history = { status: true, purchaseHistoryList: [purchase(0, 'P1')] }
    open(history)
    payAroundLogin({
      pay: payment =>
        report(LISTENER, { evenType: 'onPurchases', status: true, purchasesList: [purchase(0, payment)] }),
      proof,
      grant(payment) {
        const calls = answer(7701, { code: 1, productId: 900902, purchaseToken: payment })
        hear(2041, { code: 900902 })
        since()
        // P1 leaves the history once the server has taken it, so the last cancelled purchase does
        // not meet it again.
        if (payment === 'P1') history.purchaseHistoryList = []
        return calls
      },
      cancel() {
        AppModules.invest('900901')
        // At the first cancel the history still holds P1, which has lapsed. It must not keep the
        // new purchase from reaching the billing flow.
        expect(calls.map(([what]) => what)).toContain(FLOW)
        report(LISTENER, { evenType: 'onPurchases', status: false })
        report(FLOW, { status: false })
      },
    })
  })

  it('buys, delivers, consumes and tells the attribution, and lets nobody pay twice meanwhile', () => {
    deployment.purchaseEvent = 'bought'
    open({ status: true, purchaseHistoryList: [] })
    // The spy sees just the calls made through the AppModules object, so the delivery has to
    // consume through it. The real method still runs, which is why its shell call is in the log.
    const told = vi.spyOn(AppModules, 'consume')
    AppModules.invest('900901')
    expect(since()).toEqual(['wait', HISTORY, 'wait', FLOW])
    report(LISTENER, { evenType: 'onPurchases', status: true, purchasesList: [purchase(0, 'A')] })
    // The flow closes while A awaits its verdict. No removeWait may follow, or the player could
    // tap and pay again.
    report(FLOW)
    expect(since()).toEqual([proof('A'), 'wait'])
    // The reply names 900901 although the purchase says 900902. The goods that are used follow the
    // server's reply.
    const granted = { code: 1, productId: 900901, purchaseToken: 'A' } as const
    expect(answer(7701, granted)).toEqual([
      ...['removeWait', 'googleBilling.consume', 'adjust.trackEvent', ...BOUGHT, 'wait', 'send 2041 900901'],
    ])
    expect(told).toHaveBeenCalledOnce()
  })

  it.each<[verdict: string, reply: Replies[7701], calls: string[]]>([
    [
      'delivers an earlier purchase first',
      { code: 1, productId: 900902, purchaseToken: 'B' },
      [
        'removeWait',
        'wait',
        'googleBilling.consume',
        'adjust.trackEvent',
        'wait',
        FLOW,
        ...BOUGHT,
        'wait',
        'send 2041 900902',
      ],
    ],
    ['goes on when it was delivered before', { code: -1 }, ['removeWait', 'wait', FLOW]],
  ])('%s', (_, reply, expected) => {
    open({ status: true, purchaseHistoryList: [purchase(0, 'B')] })
    AppModules.invest('900901')
    // B is still in the history, so it goes to the server first, and the billing flow opens after
    // the verdict.
    expect(since()).toEqual(['wait', HISTORY, proof('B'), 'wait'])
    expect(answer(7701, reply)).toEqual(expected)
  })

  it('asks the prices of all goods that the shop sells for money', () => {
    Data.shop.investIds = ['500011', '500001']
    open()
    AppModules.initMallItems()
    expect(calls).toEqual([['googleBilling.queryProductDetails', { productList: ['500011', '500001'] }]])
  })

  it('begins a purchase although the payment of another account still waits', () => {
    Data.user.uid = 5
    begunPurchases.begin(900902)
    Data.user.uid = 6
    open({ status: true, purchaseHistoryList: [purchase(0, 'E')] })
    // In the first round E is queued for account 5, and in the second it is found in the queue.
    // Neither may hold up account 6.
    for (let time = 0; time < 2; time++) {
      AppModules.invest('900901')
      expect(since()).toEqual(['wait', HISTORY, 'wait', FLOW])
    }
    Data.user.uid = 5
    signIn()
    expect(since()).toEqual([proof('E')])
    judged()
  })

  it('knows the payer at the next start, although an older payment for the same goods was shown first', () => {
    Data.user.uid = 5
    open({ status: true, purchaseHistoryList: [purchase(0, 'F')] })
    AppModules.invest('900902')
    // F is for the same goods as the purchase just begun. Its verdict must not use up the record
    // that account 5 is buying, or H would be credited to account 6.
    answer(7701, { code: -1 })
    Data.user.uid = 6
    report(LISTENER, { evenType: 'onPurchases', status: true, purchasesList: [purchase(0, 'H')] })
    expect(since()).toEqual([])
    Data.user.uid = 5
    signIn()
    expect(since()).toEqual([proof('H')])
    judged()
  })

  it('forgets a purchase that the player has cancelled', () => {
    Data.user.uid = 5
    open({ status: true, purchaseHistoryList: [] })
    AppModules.invest('900902')
    report(LISTENER, { evenType: 'onPurchases', status: false })
    report(FLOW, { status: false })
    expect(since().at(-1)).toBe('removeWait')
    // 0 means that no payer is known, in which case `verify` falls back on the player who is
    // signed in.
    expect(begunPurchases.payerOf('N', 900902)).toBe(0)
  })

  it('remembers who has made a payment that is approved later', () => {
    const reported = (state: number, token: string) =>
      report(LISTENER, { evenType: 'onPurchases', status: true, purchasesList: [purchase(state, token)] })
    open({ status: true, purchaseHistoryList: [] })
    for (const uid of [5, 6]) {
      Data.user.uid = uid
      AppModules.invest('900902')
      // The pending report ties K to account 5 before account 6 begins the same purchase. Once
      // paid, K waits for 5, while the new token M belongs to 6.
      if (uid === 5) reported(4, 'K')
    }
    since()
    reported(0, 'K')
    expect(since()).toEqual([])
    reported(0, 'M')
    expect(since()).toEqual([proof('M'), 'wait'])
    judged()
    Data.user.uid = 5
    signIn()
    expect(since()).toEqual([proof('K')])
    judged()
  })

  it('finds the payment of a run that ended before the goods came', () => {
    mallData.hasLookedBack = false
    Data.login.reach('connecting')
    open({ status: true, purchaseHistoryList: [purchase(0, 'D')] })
    // Signing in only sends what is queued, so D must have been found in the history when the
    // store connected.
    signIn()
    expect(since()).toEqual([proof('D')])
    const calls = answer(7701, { code: 1, productId: 900901, purchaseToken: 'D' })
    expect([calls.at(-1), calls.includes(FLOW)]).toEqual(['send 2041 900901', false])
  })

  it('ignores unpaid or damaged purchases, and connects anew after a loss', () => {
    open()
    // One entry is not paid, the other is JSON that breaks off. Neither may throw or reach the
    // server.
    for (const entry of [purchase(2), { originalJson: '{"token', signature: 'S' }]) {
      report(LISTENER, { evenType: 'onPurchases', status: true, purchasesList: [entry] })
    }
    expect([since(), AppModules.getPriceById(900901)]).toEqual([[], '4,99 €'])
    // A lost connection makes the prices unavailable until the store has connected again.
    report(LISTENER, { evenType: 'onDisconnected' })
    expect(AppModules.getPriceById(900901)).toBe('')
    hand.run(1100)
    expect(since()).toEqual([LISTENER])
  })
})

it.each<[what: string, prepare: () => void]>([
  ['in a browser', () => {}],
  [
    'in the domestic edition',
    () => {
      phone('ios')
      config.os = false
    },
  ],
  ['on a phone without a store', () => vi.stubGlobal('appShell', { systemType: 'android' })],
])('nothing can be bought %s, and the player is told', (_, prepare) => {
  prepare()
  AppModules.invest(500011)
  const calls = since()
  expect(calls.at(-1)).toBe('sTips 设备不允许进行交易')
  // The first two cases are refused before any wait begins. On the phone without a store the wait
  // has begun already and must be ended.
  expect(calls.includes('wait')).toBe(calls.includes('removeWait'))
})
