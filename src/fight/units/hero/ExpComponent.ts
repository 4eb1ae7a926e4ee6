import { scene } from '../../../framework/BaseScene'

/** The experience of a hero. */
export class ExpComponent extends scene('fight/ExpComponent', { rp: false, scaleX: 1, scaleY: 1 }) {
  set exp(value: number) {
    this.txt_exp.text = value
  }
}
