import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import { isPlayer } from '../../data/proxy/decks'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { BondRow } from '../../rules/FettersUtils'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { DragonHero } from '../units/DragonHero'
import { arrangeBond, explainBond, type ShownTier, showTier } from './explainBond'

/** Distance between the description of the bond and its tiers. */
const GAP = 5

/** Explains a bond of one side: which heroes form it, what it brings, and which tier is reached. */
export class FightFettersPanel extends row('fight/elements/FightFettersPanel') {
  override onAwake() {
    this.attach(ClickStageRemove)
  }

  override onEnable() {
    Control.hideGuidePanel()
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  /** Shows the heroes on the board, unless others are given. */
  init({ uid, data, trigger_data }: BondRow, heads = headsOf(uid, data.raceDute)) {
    explainBond(this, data.raceDute, Data.buffByID[data.id]?.des ?? '', trigger_data.activeIndex)
    this.heroList.repeatX = heads.length
    this.heroList.array = heads
    arrangeBond(this, this.heroList, GAP)
    Data.guide.next('showFetters')
  }
}

/** A hero that counts towards a bond, or the number that blessings, pacts and equipment add to it. */
type Head = { hid: Id; level: number } | { rod: number; number: number }

function headsOf(uid: Id, rod: number): Head[] {
  const board = Data.temporary.fightScene?.getMapLayer()
  const units: DragonHero[] = valuesOf((isPlayer(uid) ? board?.selfHeroArr : board?.enemyHeroArr) ?? {})
  const heroes = units
    .filter(unit => unit.matchHeroRaceOrProfession(rod))
    .map(({ heroID, heroLevel }) => ({ hid: heroID, level: heroLevel }))
  const extra = Data.fetters.extraFettersNumber(uid, rod)
  return extra?.number ? [...heroes, extra] : heroes
}

/** Shows one contribution to a bond. */
export class ItemHeroHead extends row('fight/item/ItemHeroHead') {
  override set dataSource(entry: Head | undefined) {
    if (!entry) return
    const isHero = 'hid' in entry
    setRes(this.head, isHero ? `hero_head/img_${entry.hid}.png` : '')
    setRes(this.rod, isHero ? '' : `equipIcon/equip_${entry.rod}.png`)
    this.txt_number.text = isHero ? '' : `×${entry.number}`
  }
}

/** A tier of a bond: what it brings, and how many heroes it takes. */
export class ItemFettersExplain extends row('fight/item/ItemFettersExplain') {
  override set dataSource(tier: ShownTier | undefined) {
    if (tier) showTier(this, tier)
  }
}
