import type { Motion, Pose } from './model'

type Keys = [share: number, pose: Pose][]
type Part = 'body' | 'torso' | 'head' | 'armFront' | 'armBack' | 'weapon' | 'offHand' | 'legFront' | 'legBack' | 'aura'
interface Act {
  ms: number
  bones: Partial<Record<Part, Keys>>
  /** Part of the time in which the weapon shines, as shares from 0 to 1. */
  light?: [from: number, to: number]
  /** Part of the time in which a blade leaves a streak. */
  streak?: [from: number, to: number]
  aura?: [from: number, to: number]
}

/** Share of an attack's time after which the blow lands. */
const HIT = 0.55
const REST: Pose = {}
const turn = (rotation: number): Pose => ({ rotation })
const wide = (scale: number): Pose => ({ scaleX: scale, scaleY: scale })

/** Moves to a pose and back. */
const sway = (there: Pose, middle = 0.5): Keys => [
  [0, REST],
  [middle, there],
  [1, REST],
]
/** Swings from one angle to another, and back. */
const swing = (from: number, to = -from): Keys => [
  [0, turn(from)],
  [0.5, turn(to)],
  [1, turn(from)],
]
/** Draws back, waits, and strikes through the target. */
const blow = (back: Pose, through: Pose): Keys => [
  [0, REST],
  [0.32, back],
  [0.42, back],
  [HIT, through],
  [0.72, through],
  [1, REST],
]
/** Moves to a pose, holds it, and moves back. */
const hold = (there: Pose): Keys => [
  [0, REST],
  [0.4, there],
  [0.7, there],
  [1, REST],
]
/** Falls by way of one pose into another, and stays there. */
const fall = (on: number, way: Pose, end: Pose): Keys => [
  [0, REST],
  [on, way],
  [1, end],
]

const IDLE: Act = {
  ms: 1000,
  bones: {
    torso: sway({ y: 3 }),
    head: sway({ y: 2 }, 0.55),
    armFront: sway(turn(3)),
    armBack: sway(turn(-4)),
  },
}
const MOVE: Act = {
  ms: 600,
  bones: {
    // the body is lowest when the legs are farthest apart
    body: [0, 1, 2, 3, 4].map(step => [step / 4, { y: step % 2 ? -6 : 6, rotation: -4 }]),
    legFront: swing(35),
    legBack: swing(-35),
    armFront: swing(-12),
    armBack: swing(20),
  },
}
const SKILL: Act = {
  ms: 1000,
  bones: {
    body: [
      [0, REST],
      [0.2, { y: 3, scaleY: 0.95 }],
      [0.4, { y: -12 }],
      [0.7, { y: -12 }],
      [0.85, REST],
    ],
    armFront: hold(turn(88)),
    armBack: hold(turn(-104)),
    weapon: hold(turn(-84)),
    offHand: hold(turn(96)),
    head: hold(turn(5)),
    aura: [
      [0.15, wide(0.2)],
      [0.45, wide(1)],
      [0.6, wide(1.06)],
      [0.85, wide(0.1)],
    ],
  },
  light: [0.3, 0.8],
  aura: [0.15, 0.85],
}
/** Hops with a raised weapon. */
const CHEER: Act = {
  ms: 700,
  bones: {
    body: [
      [0, { y: 4, scaleY: 0.96 }],
      [0.35, { y: -24 }],
      [0.7, { y: 4, scaleY: 0.96 }],
      [1, { y: 4, scaleY: 0.96 }],
    ],
    armFront: swing(88, 76),
    armBack: swing(-104, -92),
    weapon: swing(-84, -70),
    offHand: swing(96, 84),
    head: swing(5, -3),
  },
}
/** Falls on his back. */
const DEAD1: Act = {
  ms: 700,
  bones: {
    body: [
      [0, REST],
      [0.2, { x: 6, y: -12, rotation: 14 }],
      [0.75, { x: -76, y: -24, rotation: 90 }],
      [0.86, { x: -74, y: -30, rotation: 84 }],
      [1, { x: -76, y: -24, rotation: 90 }],
    ],
    armFront: fall(0.4, turn(70), turn(40)),
    armBack: fall(0.4, turn(-50), turn(-20)),
    weapon: fall(0.75, turn(-50), turn(-40)),
    head: fall(0.75, turn(-10), turn(6)),
  },
}
/** Sinks to the floor. */
const DEAD2: Act = {
  ms: 700,
  bones: {
    body: fall(0.6, { y: 6, scaleX: 1.08, scaleY: 0.74 }, { y: 6, scaleX: 1.12, scaleY: 0.66 }),
    torso: fall(0.6, turn(-10), turn(-14)),
    head: fall(0.7, { y: 8, rotation: -18 }, { y: 10, rotation: -22 }),
    armFront: fall(0.6, turn(-40), turn(-46)),
    armBack: fall(0.6, turn(24), turn(28)),
    legFront: fall(0.6, turn(30), turn(36)),
    legBack: fall(0.6, turn(-30), turn(-36)),
  },
}

/** Two attacks with each kind of weapon: cut and thrust, two shots, a spell thrown or stamped into the ground. */
const SWORD: [Act, Act] = [
  {
    ms: 700,
    bones: {
      body: blow({ x: 12, y: -4 }, { x: -22, y: 3 }),
      torso: blow(turn(9), turn(-13)),
      armFront: blow({ x: -8, y: -10, rotation: 100 }, turn(14)),
      weapon: blow(turn(-78), turn(-108)),
      armBack: blow(turn(-20), turn(20)),
      legFront: blow(REST, turn(20)),
      legBack: blow(REST, turn(-20)),
    },
    streak: [0.49, 0.64],
  },
  {
    ms: 700,
    bones: {
      body: blow({ x: 14 }, { x: -28 }),
      torso: blow(turn(8), turn(-14)),
      armFront: blow(turn(-44), turn(34)),
      weapon: blow(turn(-24), turn(-104)),
      armBack: blow(turn(30), turn(-26)),
      legFront: blow(REST, turn(26)),
      legBack: blow(REST, turn(-26)),
    },
  },
]
const shot = (raised: number, jump: number): Act => ({
  ms: 700,
  bones: {
    body: [
      [0, REST],
      [0.4, { x: 4, y: -jump }],
      [HIT, { x: 10, y: -jump }],
      [0.75, REST],
    ],
    torso: [
      [0, REST],
      [0.4, turn(7 + jump / 2)],
      [HIT, turn(2)],
      [1, REST],
    ],
    armFront: [
      [0, REST],
      [0.3, turn(raised)],
      [0.7, turn(raised)],
      [1, REST],
    ],
    weapon: [
      [0, REST],
      [0.3, { rotation: -raised, scaleX: 1.1 }],
      [0.5, { rotation: -raised, scaleX: 1.4 }],
      [HIT, { rotation: -raised, scaleX: 0.85 }],
      [0.7, turn(-raised)],
      [1, REST],
    ],
    armBack: [
      [0, REST],
      [0.5, turn(-50)],
      [HIT, turn(10)],
      [1, REST],
    ],
  },
  light: [0.4, HIT],
})
const BOW: [Act, Act] = [shot(34, 0), shot(50, 12)]
const STAFF: [Act, Act] = [
  {
    ms: 700,
    bones: {
      body: blow({ y: -4 }, { x: -10 }),
      torso: blow(turn(6), turn(-9)),
      armFront: blow(turn(48), turn(20)),
      weapon: blow(turn(-24), turn(-56)),
      armBack: blow(turn(-24), turn(14)),
    },
    light: [0.3, 0.66],
  },
  {
    ms: 700,
    bones: {
      body: blow({ y: -16 }, { scaleY: 0.95 }),
      armFront: blow({ rotation: 56, y: -4 }, turn(6)),
      weapon: blow(turn(-54), turn(-8)),
      armBack: blow(turn(-70), turn(-10)),
      head: blow(turn(4), turn(-5)),
    },
    light: [0.3, 0.7],
  },
]

/** Whether the profession strikes with a blade. */
export const isBlade = (profession: number) => profession < 14

type Shown = NonNullable<Motion['slots']>
const AWAKE: Shown = { head: [[0, 0]], faint: [[0, -1]] }
const FAINTING: Shown = { head: [[0, -1]], faint: [[0, 0]] }

/** The motions of a hero for a figure of this scale, in the order in which the game numbers them. */
export function motions(profession: number, scale: number): Motion[] {
  const [ATK1, ATK2] = isBlade(profession) ? SWORD : profession === 14 ? BOW : STAFF
  const acts = { Idle: IDLE, Move: MOVE, ATK1, ATK2, Skill: SKILL, Dead1: DEAD1, Dead2: DEAD2, Cheer: CHEER }
  const sized = (pose: Pose): Pose => ({ ...pose, x: (pose.x ?? 0) * scale, y: (pose.y ?? 0) * scale })
  return Object.entries(acts).map(([name, { ms, bones, light, streak, aura }]) => {
    const shown = (span?: [number, number]): [number, number][] =>
      span
        ? [
            [0, -1],
            [span[0] * ms, 0],
            [span[1] * ms, -1],
          ]
        : [[0, -1]]
    return {
      name,
      ms,
      bones: Object.fromEntries(
        Object.entries(bones).map(([bone, keys]) => [bone, keys.map(([share, pose]) => [share * ms, sized(pose)])]),
      ),
      slots: {
        light: shown(light),
        aura: shown(aura),
        ...(isBlade(profession) && { streak: shown(streak) }),
        ...(name.startsWith('Dead') ? FAINTING : AWAKE),
      },
    }
  })
}
