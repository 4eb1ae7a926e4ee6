import { HeroDrag } from '../../script/HeroDrag'
import { changePlaces } from './requests'

/** Carries heroes between the places of the deck in use. */
export class BattleHeroDrag extends HeroDrag {
  protected override exchange(from: number, to: number) {
    changePlaces(from, to)
  }
}
