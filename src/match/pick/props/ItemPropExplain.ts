import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'

/** An item with its picture and what it does. */
export interface ExplainedProp {
  skin?: string
  explain?: string
}

export class ItemPropExplain extends row('pick/ItemPropExplain') {
  override set dataSource(prop: ExplainedProp | undefined) {
    if (!prop) return
    setRes(this.icon, prop.skin)
    this.txt_explain.text = prop.explain ?? ''
  }
}
