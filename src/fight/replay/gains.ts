import { Data } from '../../data/Data'
import { type Id, int, sameId } from '../../data/ids'
import { JsonUtils } from '../../data/JsonUtils'
import { valuesOf } from '../../data/keyed'
import { Words } from '../../data/LanguageUtils'
import { type DisplayNode, type Point, stage, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { getMaxExp } from '../../rules/attributes/bonusSources'
import type { CardBuff } from '../../rules/cards'
import { flyBall, MELT_MS, raiseLabel } from '../growth'
import type { DragonHero } from '../units/DragonHero'
import type { Lineups } from './Lineups'

/** Shows what a hero gains: balls of light fly to the hero, and labels rise above it. */

const EXP_COLOR = '#ffef3a'
const BONUS_COLOR = '#92de55'

/** Experience in each ball, the greatest number of balls, and the time between them. */
const EXP_PER_BALL = 30
const MOST_BALLS = 5
const BALL_GAP_MS = 100

/** How long a blessing waits after its experience, and an attribute after the one before. */
const BLESSING_MS = 300
const ATTRIBUTE_MS = 200

/** Attribute for experience beyond the last level, which has a label of its own. */
const KING_BLESSING = 100

const layer = (): DisplayNode => Data.temporary.fightScene?.getHurtLayer() ?? stage

function rise(unit: DragonHero, text: string, color: string, done?: () => void) {
  raiseLabel(layer(), { ...layer().toLocal(unit.globalPoint), text, color, done })
}

function fly(unit: DragonHero, from: Point, skin: string, delay: number, landed: () => void) {
  const parent = layer()
  flyBall(parent, { from: parent.toLocal(from), to: parent.toLocal(unit.globalPoint), skin, delay, landed })
}

/** Where a gain flies from, and after which delay: from the hero that gives it, the card played last, or the finger. */
function findSource(giver?: DragonHero): { from: Point; delay: number } {
  const { outPoint } = Data.temporary
  // a card may bring gains to several heroes, so its place is kept until the frame ends
  timers.atFrameEnd(Data.temporary, forgetCard)
  if (giver) return { from: giver.globalPoint, delay: 0 }
  return outPoint ? { from: outPoint, delay: MELT_MS } : { from: stage.pointer(), delay: 0 }
}
function forgetCard() {
  Data.temporary.outPoint = undefined
}

/** One of the player's heroes gains experience, from another hero if `giver` names one. */
export function showExperience(lineups: Lineups, heroId: Id, amount: number, giver?: Id) {
  const unit = lineups.selfHeroArr[heroId]
  const { from, delay } = findSource(giver === undefined ? undefined : lineups.selfHeroArr[giver])
  if (!unit) return
  const before = unit.growth.hExp
  const tell = () => {
    rise(unit, `${Words.TIPUTILS_TEXT_EXP}+${amount}`, EXP_COLOR)
    timers.once(BLESSING_MS, unit, showBlessing, { args: [unit, before, amount], keep: true })
  }
  const balls = Math.min(Math.ceil(amount / EXP_PER_BALL), MOST_BALLS)
  if (balls < 1) tell()
  for (let i = 0; i < balls; i++) {
    fly(unit, from, 'fight/ic_zyd1.png', delay + i * BALL_GAP_MS, () => {
      sound.playSound('getblue')
      if (i === 0) {
        tell()
        eventUtils.event(EventName.REFRESH_FIGHT_SELF_HERO_LEVEL)
      }
      if (i < balls - 1) return
      if (lineups.selfHeroArr[heroId] === unit)
        eventUtils.event(EventName.ADD_LIGHT_ANIMATION, [heroId, unit.globalPoint])
      Data.guide.next('expAniComplete')
    })
  }
}

/** Every step of experience beyond the last level counts as a blessing, which raises attributes. */
function showBlessing(unit: DragonHero, before: number, amount: number) {
  const step = int(JsonUtils.getValue('cardRoom_overExpBuff_needHowMuchExp') ?? 0)
  const beyond = Math.min(amount, before + amount - getMaxExp(unit.heroID))
  const stacks = step > 0 ? Math.floor(beyond / step) : 0
  if (stacks > 0) rise(unit, `${Words.TIPUTILS_ATTRIBUTE_WZCF}+${stacks}`, BONUS_COLOR)
}

/** Heroes above which an attribute is rising, so that the next one has to wait. */
const rising = new WeakSet<DragonHero>()

/** The player's heroes to which a new buff applies gain attributes, or lose them. */
export function showAttributes({ selfHeroArr }: Lineups, { target = '', values = '', isAdd }: CardBuff) {
  const [attribute, , amount] = values.split('|').map(Number)
  if (attribute === KING_BLESSING || !amount) return
  const { from, delay: start } = findSource()
  const units = valuesOf(selfHeroArr).filter(unit => isMeant(unit, target))
  for (const unit of units) {
    fly(unit, from, 'fight/ic_zyd3.png', start + ATTRIBUTE_MS, () => {
      Data.guide.next('attrAniComplete')
      const delay = rising.has(unit) ? ATTRIBUTE_MS : 0
      rising.add(unit)
      const show = () => rise(unit, Data.cardUtils.getGrowLabel(values, isAdd), BONUS_COLOR, () => rising.delete(unit))
      timers.once(delay, unit, show, { keep: true })
    })
  }
}

/** The target names the hero, its race or its profession. */
export const isMeant = (unit: DragonHero, target: Id) =>
  sameId(unit.heroID, target) || unit.matchHeroRaceOrProfession(target)
