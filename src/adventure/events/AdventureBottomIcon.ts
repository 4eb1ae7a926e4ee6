/*
 * Shows the figures of the run in a bar whose buttons open its panels and catch the gains that fly
 * in. It holds no figures itself: events make it read `Data.adventureUtils` and `levelProgress`
 * again, and it does the same when it is enabled. The figures and the badge on the hero button are
 * refreshed separately, because a change in the bag leaves the figures as they are.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { Label, Picture, Point, Sprite } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { clearScript } from '../../framework/utils/nodes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { CommonProgress } from '../../script/CommonProgress'
import { flyInto } from '../../script/gains/flight'
import { Hearing } from '../../script/Hearing'
import { levelProgress } from '../run/levelProgress'

const MARGIN = 10

/**
 * Silver, level and experience of the run, and the buttons to its heroes, cards, runes and blessings. Gains fly into
 * these buttons.
 */
export class AdventureBottomIcon extends scene('events/AdventureBottomIcon', {
  layer: 'icon',
  left: true,
  bottom: true,
}) {
  /**
   * The names by which GET_PROP_TO_BAG_EFFECT chooses a button as its aim.
   */
  readonly #aims: Record<string, Picture> = {
    hero: this.btn_hero,
    card: this.btn_card,
    rune: this.btn_rune,
    bless: this.btn_bless,
  }

  override onAwake() {
    const ways = [
      [this.btn_hero, Words.TIPUTILS_TITLE_YX, () => Control.showAdventureHeroPanel()],
      [this.btn_card, Words.TIPUTILS_TITLE_KP, () => Control.showAdventureCardPanel()],
      [this.btn_rune, Words.TIPUTILS_TITLE_FW, () => Control.showAdventureRunePanel()],
      [this.btn_bless, Words.TIPUTILS_TITLE_ZF, () => Control.showAdventureBlessPanel()],
    ] as const
    for (const [button, name, open] of ways) {
      const label = button.child<Label>('txt') as Label
      label.text = name
      button.attach(BtnScript).do(open)
    }
    this.attach(Hearing).to({
      [EventName.UPDATE_ADVENTURE_INFO]: () => this.#draw(),
      [EventName.UPDATE_BAG_EQUIP]: () => this.#mark(),
      [EventName.UPDATE_ORIGIN]: () => this.#mark(),
      [EventName.GET_PROP_TO_BAG_EFFECT]: (view, from, aim) => this.#take(view, from, aim),
    })
  }

  override onEnable() {
    // although hidden, it keeps choosing what the followed strategy recommends
    this.rookieComponent.visible = false
    // Both are needed here, as the events only report later changes.
    this.#draw()
    this.#mark()
  }

  override adapterUI() {
    // Keeps the right edge MARGIN short of the width: at a width of 1080, a part 200 wide gets x =
    // 870.
    for (const part of [this.icons, this.rookieComponent]) part.x = UIAdapter.getw() - part.width - MARGIN
  }

  #draw() {
    const { level, share, text } = levelProgress()
    this.txt_gold.text = Data.adventureUtils.money
    this.txt_lv.text = level
    this.txt_exp.text = text
    this.bar.component(CommonProgress)?.setProgress(share)
  }

  /** Marks the button to the heroes with the number of items that wait in the bag. */
  #mark() {
    // The old badge goes first, so that badges do not pile up and a count of 0 leaves none.
    const count = Data.adventureUtils.getEquipNumber
    clearScript(this.btn_hero, Img_Origin)
    if (count > 0) this.btn_hero.attach(Img_Origin).position(-20, 0).number(count)
  }

  /**
   * Gains without an aim, or with one that has no button here, are ignored.
   */
  #take(view: Picture | Sprite, from: Point, aim = '') {
    const button = this.#aims[aim]
    if (!button) return
    // Moves the button to the last place but one among its siblings, with five children index 3,
    // before the flight begins.
    this.icons.setChildIndex(button, this.icons.children.length - 2)
    flyInto(button, view, from)
  }
}
