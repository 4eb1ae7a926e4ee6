import { row } from '../../framework/BaseScene'

/** How much of a collection the player has: what is owned in large, all of it beside. */
export class Collected extends row('collections/Collected') {
  show(owned: number, all: number) {
    const { txt_all, txt_owned } = this
    txt_owned.text = owned
    txt_all.text = `/${all}`
    txt_all.x = txt_owned.x + txt_owned.width
  }
}
