/** Fixed limits of the game, mostly the ranked stars at which a feature opens. */
export class VeskConfig {
  /** Up to this star count the hero pick suggests heroes and points at its confirm button. */
  rankRookieLevel = 50
  /** Below this star count ranked fights and hero picks have no time limit, and the fight gives beginners' hints. */
  rookieGuideLevel = 50
  crazyOpenLevel = 50
  friendOpenLevel = 50
  /** Star count at which the tutorial goes on in the lobby. */
  heroOpenLevel = 50
  /** From this star count on players may ask for real opponents in the legend-match window. */
  legendRankOpenLevel = 50
  /** From this star count on players can share the rank milestones that they reach. */
  fitRankOpenLevel = 350
  /** Stars at which the top rank begins. */
  maxStar = 2120

  /** Number of legend matches that fill the final box of the glory road; the server may change it. */
  roadFull = 10
  /** Most silver stars that a player can hold. */
  silverStar = 200
  /** Number of cleared easy stages that opens the hard mode of the adventure map. */
  adventureMapHardModelOpen = 5
}
