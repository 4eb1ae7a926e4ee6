/** Traits in which heroes on the board differ. Lengths are those at scale 1, positions count from the foot point. */
export interface UnitTraits {
  /**
   * The foot point is at y 0 and y grows downwards, so the head is at minus this height. It is not
   * derived from `click` and need not match it: 120301 is 160 high, yet its tap rectangle starts
   * at -150. Change both if a figure gets taller, or the tap area stays behind.
   */
  size: number // height
  /** Where it can be tapped: circles [x, y, radius] and rectangles [x, y, width, height]. */
  click: readonly (readonly number[])[]
  /**
   * The second number is a width, not the right edge: [-90, 200] reaches from -90 to 110, and at
   * scale 1.5 from -135 to 165. `TapArea` joins it with the height to a box that stands on the
   * foot point, and tests the pointer against that box with a margin of 1. It may be narrower than
   * the tap shapes, as for 130601.
   */
  drag: readonly [left: number, width: number] // horizontal extent of the figure
  /**
   * Each line has to name one, since the field is not optional; a hero without a line gets
   * `skill1` from `USUAL`. The union admits just these three names, so a new sound must be added
   * here before a line can use it.
   */
  sound: 'skill1' | 'skill2' | 'pgty' // played with its skill
  /**
   * Without it `HeroSkills` shows nothing more, and common blows never show it. It starts halfway
   * through the animation: a duration of 1000 at rate 2 gives 250 ms. `chain` also needs the skill
   * to have been scheduled, while `hop` does not. `#showExtra` asks only for `chain` and treats
   * any other value as `hop`, so a third kind needs its own branch there.
   */
  extra?: 'chain' | 'hop' // what its skill shows beside the usual effects
}

/** Those of a hero who has no line below. */
const USUAL: UnitTraits = { size: 170, click: [[-65, -170, 130, 170]], drag: [-70, 140], sound: 'skill1' }

// biome-ignore format: a line for each hero
const OWN: Readonly<Record<number, UnitTraits>> = {
  110101: { size: 150, click: [[0, -75, 75]], drag: [-75, 150], sound: 'skill1' },
  110201: { size: 220, click: [[0, -85, 85], [-50, -220, 85, 60]], drag: [-85, 170], sound: 'pgty' },
  110301: { size: 160, click: [[0, -85, 75]], drag: [-75, 150], sound: 'skill2' },
  110401: { size: 160, click: [[0, -85, 75]], drag: [-75, 150], sound: 'skill1' },
  110501: { size: 200, click: [[10, -100, 100]], drag: [-90, 200], sound: 'skill2' },
  110601: { size: 220, click: [[-50, -220, 100, 80], [-70, -140, 160, 100], [-20, -40, 60, 40]], drag: [-75, 160], sound: 'pgty' },
  110701: { size: 205, click: [[5, -140, 75], [-90, -130, 190, 130]], drag: [-90, 190], sound: 'skill1' },
  110801: { size: 160, click: [[-40, -160, 90, 160]], drag: [-40, 90], sound: 'skill1' },
  110901: { size: 185, click: [[5, -85, 85]], drag: [-80, 170], sound: 'skill1' },
  120101: { size: 210, click: [[-5, -100, 95]], drag: [-100, 200], sound: 'pgty' },
  120201: { size: 150, click: [[0, -75, 75]], drag: [-75, 140], sound: 'pgty' },
  120301: { size: 160, click: [[-37.5, -150, 75, 150]], drag: [-55, 110], sound: 'skill2' },
  120401: { size: 150, click: [[-37.5, -150, 75, 150]], drag: [-75, 140], sound: 'skill2' },
  120501: { size: 150, click: [[-55, -150, 100, 150]], drag: [-75, 140], sound: 'skill1' },
  120601: { size: 150, click: [[-40, -150, 80, 80], [-60, -80, 120, 80]], drag: [-60, 120], sound: 'skill1' },
  120701: { size: 155, click: [[0, -70, 85]], drag: [-75, 150], sound: 'pgty' },
  120801: { size: 210, click: [[0, -100, 100]], drag: [-100, 185], sound: 'pgty' },
  120901: { size: 160, click: [[-42.5, -160, 100, 160]], drag: [-50, 110], sound: 'pgty' },
  130101: { size: 170, click: [[-60, -170, 120, 170]], drag: [-70, 130], sound: 'skill1' },
  130201: { size: 230, click: [[-30, -220, 100, 150], [-100, -120, 220, 120]], drag: [-100, 200], sound: 'pgty' },
  130301: { size: 170, click: [[-72.5, -160, 130, 160]], drag: [-85, 150], sound: 'skill2', extra: 'chain' },
  130401: { size: 170, click: [[-60, -160, 120, 160]], drag: [-70, 140], sound: 'pgty' },
  130501: { size: 170, click: [[-42.5, -170, 100, 100], [-60, -70, 120, 80]], drag: [-60, 120], sound: 'pgty' },
  130601: { size: 220, click: [[-30, -220, 100, 150], [-115, -130, 270, 130]], drag: [-110, 220], sound: 'pgty' },
  130701: { size: 170, click: [[-80, -170, 150, 170]], drag: [-80, 160], sound: 'skill1' },
  130801: { size: 150, click: [[0, -75, 75]], drag: [-75, 140], sound: 'skill1', extra: 'hop' },
  130901: { size: 185, click: [[-60, -185, 135, 185]], drag: [-60, 135], sound: 'pgty' },
  140101: { size: 140, click: [[-50, -140, 100, 140]], drag: [-50, 100], sound: 'pgty' },
  140201: { size: 180, click: [[-40, -120, 80, 120], [-90, -180, 180, 80]], drag: [-85, 180], sound: 'skill2' },
  140301: { size: 180, click: [[-60, -180, 130, 180]], drag: [-70, 150], sound: 'skill2' },
  140401: { size: 145, click: [[5, -65, 80]], drag: [-70, 150], sound: 'skill2' },
  140501: { size: 155, click: [[0, -75, 80]], drag: [-75, 155], sound: 'skill2' },
  140601: { size: 235, click: [[0, -115, 120]], drag: [-100, 220], sound: 'pgty' },
  140701: { size: 170, click: [[0, -75, 85]], drag: [-85, 160], sound: 'skill1' },
  140801: { size: 190, click: [[-55, -190, 120, 190]], drag: [-90, 160], sound: 'skill1' },
  140901: { size: 235, click: [[-100, -235, 220, 235]], drag: [-100, 220], sound: 'pgty' },
  141001: { size: 190, click: [[-75, -190, 150, 190]], drag: [-75, 150], sound: 'skill1' },
  150101: { size: 155, click: [[-45, -155, 100, 155]], drag: [-45, 100], sound: 'skill1' },
  150201: { size: 220, click: [[-85, -220, 170, 220]], drag: [-85, 170], sound: 'skill1' },
  150301: { size: 165, click: [[5, -80, 80]], drag: [-70, 150], sound: 'skill1' },
  150401: { size: 150, click: [[-65, -150, 130, 150]], drag: [-65, 130], sound: 'skill1' },
  150501: { size: 120, click: [[-50, -120, 110, 120]], drag: [-50, 110], sound: 'skill1' },
  150601: { size: 200, click: [[-85, -200, 185, 200]], drag: [-85, 185], sound: 'skill1' },
}

/** Takes the id of the hero's level 1. */
export const traitsOf = (heroId: number): UnitTraits => OWN[heroId] ?? USUAL
