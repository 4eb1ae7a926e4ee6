import { row } from '../../../framework/BaseScene'

/** The experience of a hero, which counts up to a maximum. */
export class ExpComponent extends row('fight/ExpComponent') {
  maxExp = 0

  set exp(value: number) {
    this.txt_exp.text = Math.min(value, this.maxExp)
  }
}
