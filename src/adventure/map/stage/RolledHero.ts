import { Data } from '../../../data/Data'
import { type Id, int } from '../../../data/ids'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { config } from '../../../framework/config'

/** A place under a lamp, where heroes roll past until one stops. */
export class RolledHero extends row('map/RolledHero') {
  /** Id of the hero who has stopped; 0 while heroes roll past. */
  hid = 0

  /** Shows a hero who only rolls past. */
  pass(id: Id) {
    this.hid = 0
    this.editIcon.visible = false
    setRes(this.locateView, '')
    this.labelName.text = ''
    this.#paint(id)
  }

  land(id: Id) {
    this.hid = int(id)
    this.#paint(id)
  }

  /** Shows the hero with his role, and whether he can be exchanged. */
  show(id: Id, canEdit: boolean) {
    this.land(id)
    const [role] = (Data.heroUtils.heroAll[id]?.type ?? '').split('；')
    setRes(this.locateView, role && `common/${role}.png`)
    this.editIcon.visible = canEdit
    this.labelName.text = config.info ? id : ''
  }

  #paint(id: Id) {
    setRes(this.hero, int(id) ? `adventure_map_hero/${id}.png` : '')
  }
}
