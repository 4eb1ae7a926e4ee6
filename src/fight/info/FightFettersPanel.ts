import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import type { BondTier } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { BondRow } from '../../rules/FettersUtils'
import { ClickStageRemove } from '../../script/ClickStageRemove'
import type { DragonHero } from '../units/DragonHero'

/** Space between the parts, which follow each other down the panel. */
const GAPS = { line: 10, info: 55, tiers: 5, end: 20, border: 30 }

/** Explains a bond of one side: who forms it, what it brings, and how far it has come. */
export class FightFettersPanel extends scene('fight/elements/FightFettersPanel', { rp: false, scaleX: 1, scaleY: 1 }) {
  override onAwake() {
    this.attach(ClickStageRemove)
  }

  override onEnable() {
    Control.hideGuidePanel()
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  /** The heroes are those on the board, where no others are given. */
  init({ uid, data, trigger_data }: BondRow, heads = headsOf(uid, data.raceDute)) {
    const { heroUtils } = Data
    const { raceDute, id } = data
    const name = heroUtils.valueToName(raceDute)
    setRes(this.icon, `race_class_icon/${heroUtils.valueToIcon(raceDute)}.png`)
    this.txt_icon.text = name
    this.txt_explain.text = Words.TIPUTILS_ZZZY_DES_1 + name + Words.TIPUTILS_ZZZY_DES_2 + Words.TIPUTILS_ZZZYJBMS
    this.txt_info.text = Data.buffByID[id]?.des ?? ''
    this.explain_list.array = (Data.buff[raceDute] ?? []).map(
      (tier, i): Tier => ({ ...tier, active: i === trigger_data.activeIndex }),
    )
    this.heroList.repeatX = heads.length
    this.heroList.array = heads
    this.#arrange()
    Data.guide.next('showFetters')
  }

  #arrange() {
    const { bg, frame, line, heroList, txt_info, explain_list } = this
    const below = heroList.y + heroList.height
    line.y = below - frame.y + GAPS.line
    txt_info.y = below + GAPS.info
    explain_list.y = txt_info.y + txt_info.height + GAPS.tiers
    frame.height = explain_list.y + explain_list.height + GAPS.end - frame.y
    this.height = bg.height = frame.y + frame.height + GAPS.border
  }
}

interface Tier extends BondTier {
  active: boolean
}

/** A hero, or what else counts. */
type Head = { hid: Id; level: number } | { rod: number; number: number }

function headsOf(uid: Id, rod: number): Head[] {
  const board = Data.temporary.fightScene?.getMapLayer()
  const units: DragonHero[] = valuesOf((isPlayer(uid) ? board?.selfHeroArr : board?.enemyHeroArr) ?? {})
  const heroes = units
    .filter(({ heroKind, heroProfession }) => heroKind === rod || heroProfession === rod)
    .map(({ heroID, heroLevel }) => ({ hid: heroID, level: heroLevel }))
  const extra = Data.fetters.extraFettersNumber(uid, rod)
  return extra?.number ? [...heroes, extra] : heroes
}

/** A hero that counts towards a bond, or the number of what counts besides. */
export class ItemHeroHead extends scene('fight/item/ItemHeroHead', { rp: false, scaleX: 1, scaleY: 1 }) {
  override set dataSource(entry: Head | undefined) {
    if (!entry) return
    const isHero = 'hid' in entry
    setRes(this.head, isHero ? `hero_head/img_${entry.hid}.png` : '')
    setRes(this.rod, isHero ? '' : `equipIcon/equip_${entry.rod}.png`)
    this.txt_number.text = isHero ? '' : `×${entry.number}`
  }
}

const COLORS = { reached: '#7ce2ff', other: '#ffffff' }

/** What a bond brings from so many heroes on. */
export class ItemFettersExplain extends scene('fight/item/ItemFettersExplain', { rp: false, scaleX: 1, scaleY: 1 }) {
  override set dataSource(tier: Tier | undefined) {
    if (!tier) return
    this.txt_lv.text = tier.level
    this.txt_explain.text = tier.info
    this.txt_explain.color = tier.active ? COLORS.reached : COLORS.other
    setRes(this.active_icon, tier.active ? 'common/ic_lv1.png' : 'common/ic_lv2.png')
  }
}
