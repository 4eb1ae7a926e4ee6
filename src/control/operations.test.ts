import { beforeEach, expect, it, vi } from 'vitest'
import cn from '../../assets/i18n/cn.json'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { LanguageUtils, setWords } from '../data/LanguageUtils'
import { setLayouts } from '../engine'
import { type Hand, startHeadless } from '../engine/headless'
import { BaseScene } from '../framework/BaseScene'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { registerViews } from '../framework/views'
import '.'
import { Control } from './Control'

/** Operations with a place of their own: the logo lies on the stage, tooltips come from a pool. */
const APART = ['showLogo', 'showEquipTips', 'showFuseEquipTips']

const ARGUMENTS: Record<string, unknown[]> = {
  showHeroInfoPanel: [{ id: 110601 }],
  showNewHerosPanel: [[110101]],
}

const build = (...names: string[]) =>
  registerViews(
    Object.fromEntries(
      names.map(name => {
        const StandIn = class extends BaseScene {
          constructor() {
            super({ url: 'sample', layer: name === 'FrameWait' ? 'panel_np' : 'bottom' })
            this.name = name
          }
        }
        return [name, StandIn]
      }),
    ),
  )

const shown = () => sceneLayer.layers.flatMap(({ c }) => c.children.map(({ name }) => name))
const run = (operation: string, args: unknown[] = []) =>
  (Control as unknown as Record<string, (...args: unknown[]) => void>)[operation](...args)

const operations = Object.keys(Control)
const withoutVerb = (operation: string) => operation.replace(/^[a-z]+/, '')

let hand: Hand

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue()
  hand = startHeadless({ files: () => undefined })
  setLayouts({ sample: { kind: 'view', width: 400, height: 300 } })
  setWords(cn)
  createStore()
  LanguageUtils.language = LanguageUtils.CHINESE
  Data.login.mainResComplete = true
  Data.temporary.scene = 'elsewhere'
  Data.season.sid = 1
  Data.room.model = 7
  Data.guide.getDataByStep = () => ({ content: true })
  Data.heroUtils.idToHero = { 11060: { res_0: 'a.sk', img_0: 'a.png' } }
  game.server = { ing: true, ci: 2000, send() {}, connect() {}, close() {}, clear() {} }
  sceneLayer.init()
  // these join a display that is complete already
  build('FrameWait', 'MatchTips', 'FightBag', 'FightSupply', 'FightStatisticalPanel', 'ResultBanner', 'AppLogout')
})

it.each(operations.filter(name => name.startsWith('show') && !APART.includes(name)))('%s', operation => {
  const missing: string[] = []
  for (;;) {
    try {
      run(operation, ARGUMENTS[operation])
      hand.run(100)
      break
    } catch (error) {
      // a screen that is not built is named, and nothing else has changed
      const name = /no view is registered as "(\w+)"/.exec(String(error))?.[1]
      if (!name || missing.includes(name)) throw error
      expect(shown()).toEqual([])
      missing.push(name)
      build(name)
    }
  }
  const open = shown()
  expect(open).toEqual(expect.arrayContaining(missing))
  expect(open).not.toEqual([])
  expect(open).not.toContain('FrameWait')

  const closes = operations.find(
    name => /^(remove|close|hide)/.test(name) && withoutVerb(name) === withoutVerb(operation),
  )
  if (!closes) return
  run(closes)
  expect(shown()).toHaveLength(open.length - 1)
})
