/** Fixed limits of the game, mostly the ranked stars at which a feature opens. */
export class VeskConfig {
  /** Up to here the hero pick suggests heroes and points at its confirm button. */
  rankRookieLevel = 50
  /** Below it ranked fights and hero picks have no time limit, and the fight gives beginners' hints. */
  rookieGuideLevel = 50
  crazyOpenLevel = 50
  friendOpenLevel = 50
  /** Reaching it lets the tutorial go on in the lobby. */
  heroOpenLevel = 50
  /** From here players may ask for real opponents in the legend-match window. */
  legendRankOpenLevel = 50
  /** From here rank milestones can be shown off. */
  fitRankOpenLevel = 350
  /** Stars at which the top rank begins. */
  maxStar = 2120

  /** Legend matches that fill the final box of the glory road; the server may change it. */
  roadFull = 10
  /** Most silver stars that a player can hold. */
  silverStar = 200
  /** Easy stages cleared that open the hard mode of the adventure map. */
  adventureMapHardModelOpen = 5
}
