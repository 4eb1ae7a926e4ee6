/*
 * Fills the faces of things that come out of a pack. A constructor here builds its face first,
 * hands it to `ItemOpen` together with the wrapping, and keeps it in a private field, since `this`
 * can't be touched before `super` returns. Later `draw` looks the drawn id up in the game's
 * tables, fills that face and returns the address of a picture, or an empty string where there is
 * none.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../../data/faces/cards'
import { setHeroRes, setRune } from '../../../data/faces/heroes'
import type { DrawnThing } from '../../../data/player'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { AppInterface } from '../../../platform/AppInterface'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { BlessFace } from '../BlessFace'
import { ItemOpen } from './ItemOpen'

class Wrapping extends row('boxes/Wrapping') {}
class StoneWrapping extends row('boxes/StoneWrapping') {}
class BoxFace extends row('boxes/BoxFace') {}
class RuneFace extends row('boxes/RuneFace') {}

/** A card or a hero. */
export class ItemOpenBox extends ItemOpen {
  protected override readonly aim = 'card'
  readonly #face: BoxFace

  constructor() {
    const face = new BoxFace()
    super(new Wrapping(), face)
    this.#face = face
    // Both handlers look up `this.loot` at the moment of the press, because nothing has been drawn
    // yet while the constructor runs.
    face.hero.attach(BtnScript).do(() => this.#hero && Control.showHeroInfoPanel(this.#hero))
    face.card.attach(BtnScript).do(() => Control.showTalentInfoPanel(Data.cardDataArr[this.loot.content.id]))
  }

  get #hero() {
    return Data.heroUtils.heroAll[this.loot.content.id]
  }

  protected draw(content: DrawnThing): string {
    const { card, hero, rays } = this.#face
    const row = Data.cardDataArr[content.id]
    // The hero table decides: an id found there shows the hero with its rays, and any other id
    // shows the card.
    hero.visible = rays.visible = this.#hero !== undefined
    card.visible = !hero.visible
    if (this.#hero) {
      // its rays shine behind everything else
      this.parent?.setChildIndex(this, 0)
      setHeroRes(hero, this.#hero)
      return 'main_scene/ic_new_hero.png'
    }
    // An id that is in neither table leaves the card unfilled and logs a warning with the whole
    // content.
    if (row) {
      setNewCardRes(card, row)
      setNewCardDes(card, row.baseDes)
    } else AppInterface.warn(`卡牌数据错误：id->${JSON.stringify(content)} 数据：${row}`)
    return 'main_scene/ic_new_talent.png'
  }
}

/** A blessing or a pact. */
export class ItemOpenBless extends ItemOpen {
  readonly #face: BlessFace

  constructor() {
    const wrapping = new Wrapping()
    const face = new BlessFace()
    super(wrapping, face)
    this.#face = face
    setRes(wrapping.back, 'open_box_panel/wish.png')
    face.on('explain', () => this.parent?.add(this))
  }

  protected draw({ id }: DrawnThing): string {
    this.#face.show(id)
    return ''
  }
}

export class ItemOpenRune extends ItemOpen {
  readonly #face: RuneFace

  constructor() {
    const face = new RuneFace()
    super(new StoneWrapping(), face)
    this.#face = face
  }

  protected draw({ id }: DrawnThing): string {
    // Without a row for the id the face stays as it was.
    const row = Data.runeData.excal_data[id]
    if (row) setRune(this.#face.rune, row)
    return ''
  }
}
