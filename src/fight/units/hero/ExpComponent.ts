import { row } from '../../../framework/BaseScene'

/** The experience of a hero. */
export class ExpComponent extends row('fight/ExpComponent') {
  set exp(value: number) {
    this.txt_exp.text = value
  }
}
