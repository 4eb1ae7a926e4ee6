import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starTransformRank } from '../../data/proxy/ranks'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import type { DisplayNode } from '../../engine'
import { game } from '../../framework/game'
import { getCnReg } from '../../framework/utils/texts'
import { askForLineup, askForMatch } from '../../match/queue/askForMatch'
import { BtnScript } from '../../script/buttons/BtnScript'
import { FightStarUnlock } from '../../script/locks/FightStarUnlock'

/** Tells the tutorial, which may wait for it, that a mode was chosen. */
const CHOSEN = 'selectModel'

/** Joins the queue for a ranked match. */
export function playRanked() {
  askForMatch(RANK_MODEL)
  Data.guide.next(CHOSEN)
}

export function playAdventure() {
  const { adventureUtils, guide, room } = Data
  Control.wait()
  adventureUtils.queryIn = true
  room.model = ADVENTURE_MODEL
  game.server.send(2400, ADVENTURE_MODEL)
  guide.next(CHOSEN)
}

/** Locks the button of the crazy mode until the player has the rank for it. */
export function lockCrazy(button: DisplayNode) {
  const { gc } = Data
  const lock = button.attach(FightStarUnlock).limit(gc.crazyOpenLevel)
  button.attach(BtnScript).do(() => {
    if (!lock.locked) return askForLineup(RANK_CRAZY_MODEL)
    const rank = starTransformRank(gc.crazyOpenLevel).name
    const tip = rank && Words.TIPUTILS_TEXT_RAML_LEVEL + getCnReg(rank) + Words.TIPUTILS_TEXT_JS
    Control.sTips(tip ?? '')
  })
}
