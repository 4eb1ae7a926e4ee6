import { Data } from '../../data/Data'
import type { GameRequest } from '../../framework/game'
import { askUntilAnswered } from '../../net'

/** How many rewards the player has taken. Some can be taken again and again. */
const taken = () => Data.gloryRoad.gloryRoadRewardList.reduce((sum, row) => sum + row.get_time + row.get_extra_time, 0)

/** Claims one reward, or several. */
export function claim(...request: GameRequest) {
  const before = taken()
  askUntilAnswered(request, { isOwed: () => taken() === before })
}
