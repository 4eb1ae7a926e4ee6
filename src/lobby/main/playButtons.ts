import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starTransformRank } from '../../data/proxy/ranks'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import type { DisplayNode } from '../../engine'
import { game } from '../../framework/game'
import { getCnReg } from '../../framework/utils/texts'
import { askForMatch } from '../../match/queue/askForMatch'
import { BtnScript } from '../../script/BtnScript'
import { FightStarUnlock } from '../../script/FightStarUnlock'

/** The tutorial may wait for the choice of a mode. */
const CHOSEN = 'selectModel'

/** Into the queue. */
export function playRanked() {
  askForMatch(RANK_MODEL)
  Data.guide.next(CHOSEN)
}

/** To the choice of a lineup, once the decks have come. */
function playCrazy() {
  Data.room.model = RANK_CRAZY_MODEL
  Control.wait()
  Data.temporary.isShowHero = true
  game.server.send(2065)
}

export function playAdventure() {
  const { adventureUtils, guide, room } = Data
  Control.wait()
  adventureUtils.queryIn = true
  room.model = ADVENTURE_MODEL
  game.server.send(2400, ADVENTURE_MODEL)
  guide.next(CHOSEN)
}

/** The crazy mode opens with the first ranks. */
export function lockCrazy(button: DisplayNode) {
  const { gc } = Data
  const lock = button.attach(FightStarUnlock).limit(gc.crazyOpenLevel)
  button.attach(BtnScript).do(() => {
    if (!lock.locked) return playCrazy()
    const rank = starTransformRank(gc.crazyOpenLevel).name
    const tip = rank && Words.TIPUTILS_TEXT_RAML_LEVEL + getCnReg(rank) + Words.TIPUTILS_TEXT_JS
    Control.sTips(tip ?? '')
  })
}
