import { scene } from '../../framework/BaseScene'

/** Shows developers which fight record is played. */
export class FightFUIDTestIcon extends scene('fight/test/FightFUIDTestIcon', {
  layer: 'icon',
  right: true,
  top: true,
}) {
  override addParam(fuid: string | number = '') {
    this.txt_fuid.text = fuid
  }
}
