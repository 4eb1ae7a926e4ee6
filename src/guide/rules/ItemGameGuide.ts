import { row } from '../../framework/BaseScene'

export interface Rule {
  title: string
  des: string
}

/** A term with its explanation, which gives the row its height. */
export class ItemGameGuide extends row('guide/ItemGameGuide') {
  override set dataSource({ title, des }: Rule) {
    const { txt_title, txt_des, tint, width } = this
    txt_title.text = `${title}：`
    txt_des.x = txt_title.x + txt_title.width
    txt_des.width = width - txt_des.x
    txt_des.text = des
    this.height = tint.height = Math.max(txt_title.height, txt_des.height)
  }
}
