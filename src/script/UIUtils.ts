import { Data } from '../data/Data'
import type { BaseScene } from '../framework/BaseScene'
import { sceneLayer } from '../framework/sceneLayer'

/** A view that can lay a cover over itself, which takes every press. */
interface Coverable {
  showGrayMark(): void
  clearGrayMark(): void
}

interface RoutePanel extends BaseScene {
  showRouteMark(alpha: number): void
}

/** The open views in which the player could play or equip something. */
function coverable(): Coverable[] {
  const views = [Data.temporary.fightScene, sceneLayer.get('AdventureHeroPanel'), sceneLayer.get('FightBag')]
  return views.filter(Boolean) as unknown as Coverable[]
}

/** Covers over running screens. */
export const UIUtils = {
  /** Covers the views until the server has answered, so that nothing else is played, discarded or dragged. */
  showHighDelayMask() {
    for (const view of coverable()) view.showGrayMark()
  },
  clearHighDelayMask() {
    for (const view of coverable()) view.clearGrayMark()
  },

  /** Darkens the lobby around the buttons to which the tutorial leads. */
  showRouteMark(alpha: number) {
    sceneLayer.get<RoutePanel>('RoutePanel')?.showRouteMark(alpha)
  },
  clearRouteMark() {
    UIUtils.showRouteMark(0)
  },
}
