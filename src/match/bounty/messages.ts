import { Control } from '../../control/Control'
import { isResultOpen, MATCH } from '../../control/fight'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { Words } from '../../data/LanguageUtils'
import { amountOf } from '../../data/prices'
import { setBatteHeroTalent } from '../../data/proxy/cards'
import { calcuCurrency } from '../../data/proxy/currency'
import { BOUNTY_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { secondsUntil, timeOf } from '../../framework/utils/times'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { umaSendEvent } from '../../platform/MiniInterface'
import { type BountyHero, bountyCard } from './BountyRoom'
import { forgetClaim, isClaiming, isRewardComing } from './claimReward'

const IN_RUN = -1
const LACKS_GOLD = -1
const TOO_EARLY = -3

const OFFER = 1
const ALL_CHOSEN = 2

/** Ways back to the scenes of the lobby from which a run is entered. */
const WAYS_BACK: Record<string, () => void> = {
  main: () => Control.showMain(),
  challenge: () => Control.showChallenge(),
}

/** The bounty run. */
export const bounty: ReaderGroup = {
  /** A run goes on where it stands; without one, the player is asked to begin one. */
  read_3500() {
    // the run has ended since it was asked for, and its reward is on the way
    if (isRewardComing()) return
    Control.removeWait()
    Data.bountyRoom.isRead = true
    const code = this.readInt()
    this.readString() // step of a guide that is over
    Data.guide.bountyStep = 0
    if (code !== IN_RUN) {
      readAttempts(this)
      if (isInMatch()) return
      if (Data.temporary.scene === 'bounty' || isClaiming()) leaveEnded()
      else Control.showBountyStart()
      return
    }
    readRun(this)
    for (const { id } of Data.bountyRoom.bountyHero) askForRunes(id)
    if (isInMatch()) return
    const wayBack = WAYS_BACK[Data.temporary.scene]
    if (wayBack) Control.savePreScene(wayBack)
    Control.showBountyScene()
  },

  /** A run begins. */
  read_3501() {
    Control.removeWait()
    const code = this.readInt()
    Data.guide.bountyStep = this.readString()
    if (code === LACKS_GOLD) Control.sTips(Words.TIPUTILS_COMMON_LACK_GOLD)
    // an unknown refusal brings no run, either
    if (code === LACKS_GOLD || code === TOO_EARLY || this.isAtEnd) return
    readRun(this)
    sound.playSound('opencardbag')
    eventUtils.event(EventName.BOUNTY_START_COUNT_DOWN_TIME)
    Control.showBountyScene()
  },

  // The choice

  read_3510() {
    Control.removeWait()
    const id = this.readInt()
    if (id <= 0) return
    const { bountyHero } = Data.bountyRoom
    bountyHero.push(fielded(id, bountyHero.length))
    askForRunes(id)
    eventUtils.event(EventName.UPDATE_BOUNTY_BATTLE)
  },
  read_3520() {
    Data.bountyRoom.round++
    readHeroOffer(this)
    eventUtils.event(EventName.UPDATE_BOUNTY_CHOICE)
  },
  read_3530() {},

  /** The next cards on offer, or none, since every hero has all its cards. */
  read_3585() {
    const { bountyRoom } = Data
    const code = this.readInt()
    if (code !== OFFER && code !== ALL_CHOSEN) return
    bountyRoom.round++
    bountyRoom.choiceTalent = []
    if (code === OFFER) {
      readCardOffer(this)
      eventUtils.event(EventName.UPDATE_BOUNTY_CHOICE)
    } else {
      eventUtils.event(EventName.UPDATE_BOUNTY_BATTLE)
      eventUtils.event(EventName.START_BOUNTY_FIGHT)
    }
  },
  read_3586() {
    if (!accepted(this)) return
    const { bountyRoom } = Data
    const heroId = this.readInt()
    setBatteHeroTalent(bountyRoom.setHeroTalent(heroId, this.readInt()), heroId, 'bounty')
    if (!bountyRoom.isChoosing) eventUtils.event(EventName.START_BOUNTY_FIGHT)
  },
  /** The server has chosen all missing cards. The player waits until the run is read with them. */
  read_3587() {
    if (!accepted(this)) return
    Control.wait()
    game.server.send(3500)
  },
  read_3540() {},

  // The end

  /** The run was given up. Its reward has been claimed at the same time. */
  read_3550() {
    Control.hideCommonGuidePanel()
    if (this.readInt() === GRANTED) dropCards()
  },
  /** A defeat is taken back. If the server refuses, the run is over, which the scene sees when it is drawn. */
  read_3560() {
    if (!accepted(this)) {
      eventUtils.event(EventName.UPDATE_BOUNTY_BATTLE)
      return
    }
    umaSendEvent('reward10')
    Data.bountyRoom.loseNumber--
    eventUtils.event(EventName.UPDATE_BOUNTY_LOSE)
  },
  read_3570() {
    Control.hideCommonGuidePanel()
    if (!accepted(this)) return
    Data.bountyRoom.getReward()
    Control.showBountyGetReward()
  },
  /** Percentage of the players who have fewer wins. */
  read_3581() {
    Control.removeWait()
    Data.bountyRoom.overstep = this.readByte()
    eventUtils.event(EventName.BOUNTY_OVERSTEP)
  },

  // More attempts

  read_3582() {
    if (accepted(this, { '-1': 'TIPUTILS_JRSPCSYDSX' })) addAttempt()
  },
  read_3584() {
    if (!accepted(this, { '-1': 'TIPUTILS_COMMON_LACK_GOLD', '-2': 'TIPUTILS_KZJDTZCSBZ' })) return
    const { cost, costType } = Data.bountyRoom
    calcuCurrency(costType, -cost, true)
    addAttempt()
  },
}

function addAttempt() {
  const { bountyRoom } = Data
  bountyRoom.extraAddTime--
  bountyRoom.changeHaveTime++
  eventUtils.event(EventName.BOUNTY_VIDEO_TIME)
}

/** Whether the player has come into a match since he asked for the run. Its result leads back to the run. */
const isInMatch = () => MATCH.includes(Data.temporary.scene) && !isResultOpen()

/**
 * Leaves a run that ended while the line was lost. Its reward is credited already, but was not shown yet. Whoever comes
 * from the login screen finds it in the lobby.
 */
function leaveEnded() {
  if (isClaiming() && Data.temporary.scene === 'bounty') Control.showBountyGetReward()
  else if (!sceneLayer.shown('BountyGetReward')) Control.showMain()
  forgetClaim()
}

/** How often a run can be begun, and what one more attempt costs. */
function readAttempts(message: MsgRead) {
  const { bountyRoom } = Data
  bountyRoom.changeHaveTime = message.readInt()
  // a text that is no date gives neither a countdown nor a refill
  const refill = timeOf(message.readString())
  bountyRoom.isRefilled = !Number.isNaN(refill)
  bountyRoom.changeTime = bountyRoom.isRefilled ? secondsUntil(refill) : 0
  bountyRoom.extraAddTime = message.readByte()
  const price = amountOf(JsonUtils.getValue('money_addMoneyFightNum_cost'))
  bountyRoom.costType = price?.id || CurrencyTypes.GOLD
  bountyRoom.cost = price?.number || 0
  eventUtils.event(EventName.BOUNTY_VIDEO_TIME)
}

/** The whole run, as far as it has come. */
function readRun(message: MsgRead) {
  const { bountyRoom } = Data
  readHeroOffer(message)
  const heroes = message.readList(message.readByte(), () => ({
    id: message.readInt(),
    cards: message.readList(message.readByte(), () => bountyCard(message.readInt(), message.readByte())),
  }))
  dropCards()
  bountyRoom.bountyHero = heroes.map(({ id, cards }, place) => ({ ...fielded(id, place), bountyTalentArr: cards }))
  for (const { id, cards } of heroes) setBatteHeroTalent(cards, id, 'bounty')
  readCardOffer(message)
  bountyRoom.loseNumber = message.readByte()
  bountyRoom.winNumber = message.readByte()
  bountyRoom.videoTime = message.readByte()
  bountyRoom.round = heroes.reduce((sum, { cards }) => sum + cards.length, heroes.length) + 1
  eventUtils.event(EventName.UPDATE_BOUNTY_LOSE)
}

/** Heroes keep the cards of a run until the next one. */
function dropCards() {
  for (const hero of Object.values(Data.heroUtils.heroAll)) if (hero) hero.bountyTalentArr = []
}

function readHeroOffer(message: MsgRead) {
  const { bountyRoom } = Data
  bountyRoom.choiceHero = message.readList(message.readByte(), () => ({ id: message.readInt() }))
  for (const { id } of bountyRoom.choiceHero) askForRunes(id)
}

function readCardOffer(message: MsgRead) {
  const { bountyRoom } = Data
  bountyRoom.choiceTalentHeroId = message.readInt()
  bountyRoom.choiceTalent = message.readList(message.readByte(), () => ({ id: message.readInt() }))
}

/** Heroes take the places of the board in the order in which they were chosen. */
const fielded = (id: number, place: number): BountyHero => ({
  id,
  position: Data.room.defaultPosition[place],
  skinIndex: '0',
  bountyTalentArr: [],
})

const askForRunes = (heroId: number) => game.server.send(7404, Data.user.uid, BOUNTY_MODEL, heroId, 0)
