import { beforeEach, describe, expect, it } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { FightBag } from './FightBag'
import { ADVENTURE, HEROES, type Match, openMatch, OWN, RANKED } from './fixture'

describe('x', () => {
  it('opens', () => {
    const m = openMatch()
    Data.room.equipArr = { 0: 10002 }
    m.unfold('bag')
    const bag = m.view<FightBag>('FightBag')
    console.log(bag.state, bag.c.y, bag.list.cellAt(0)?.width)
    m.hand.tap(bag.list.cellAt(0)!)
    m.hand.step()
    console.log(!!Control.etd, m.sent)
    m.drag(bag.list.cellAt(0)!, m.unit(HEROES[0]))
    console.log(m.sent)
  })
})
