import type { Motion, Pose } from './model'

type Keys = [share: number, pose: Pose][]
type Part = 'body' | 'torso' | 'head' | 'armFront' | 'armBack' | 'weapon' | 'offHand' | 'legFront' | 'legBack' | 'aura'
interface Act {
  ms: number
  bones: Partial<Record<Part, Keys>>
  /** Share of the time in which the weapon shines, and the disc behind the hero. */
  light?: [from: number, to: number]
  aura?: [from: number, to: number]
}

const turn = (rotation: number): Pose => ({ rotation })
/** A blow lands at 55 percent of its time. */
const HIT = 0.55
const blow = (back: Pose, through: Pose): Keys => [
  [0, {}],
  [0.32, back],
  [0.42, back],
  [HIT, through],
  [0.72, through],
  [1, {}],
]

const COMMON: Record<string, Act> = {
  Idle: {
    ms: 1000,
    bones: {
      torso: [
        [0, {}],
        [0.5, { y: 3 }],
        [1, {}],
      ],
      head: [
        [0, {}],
        [0.55, { y: 2 }],
        [1, {}],
      ],
      armFront: [
        [0, {}],
        [0.5, turn(3)],
        [1, {}],
      ],
      armBack: [
        [0, {}],
        [0.5, turn(-4)],
        [1, {}],
      ],
    },
  },
  Move: {
    ms: 600,
    bones: {
      body: [
        [0, { rotation: -4 }],
        [0.25, { y: -6, rotation: -4 }],
        [0.5, { rotation: -4 }],
        [0.75, { y: -6, rotation: -4 }],
        [1, { rotation: -4 }],
      ],
      legFront: [
        [0, turn(22)],
        [0.5, turn(-22)],
        [1, turn(22)],
      ],
      legBack: [
        [0, turn(-22)],
        [0.5, turn(22)],
        [1, turn(-22)],
      ],
      armFront: [
        [0, turn(-8)],
        [0.5, turn(10)],
        [1, turn(-8)],
      ],
      armBack: [
        [0, turn(20)],
        [0.5, turn(-20)],
        [1, turn(20)],
      ],
      head: [
        [0, {}],
        [0.25, turn(2)],
        [0.5, {}],
        [0.75, turn(2)],
        [1, {}],
      ],
    },
  },
  Dead1: {
    ms: 700,
    bones: {
      body: [
        [0, {}],
        [0.2, { x: 6, y: -12, rotation: 14 }],
        [0.75, { x: -76, y: -14, rotation: 90 }],
        [0.86, { x: -74, y: -20, rotation: 84 }],
        [1, { x: -76, y: -14, rotation: 90 }],
      ],
      armFront: [
        [0, {}],
        [0.4, turn(70)],
        [1, turn(40)],
      ],
      armBack: [
        [0, {}],
        [0.4, turn(-50)],
        [1, turn(-20)],
      ],
      weapon: [
        [0, {}],
        [0.75, turn(-50)],
        [1, turn(-40)],
      ],
      head: [
        [0, {}],
        [0.75, turn(-10)],
        [1, turn(6)],
      ],
    },
  },
  Dead2: {
    ms: 700,
    bones: {
      body: [
        [0, {}],
        [0.2, { y: -8 }],
        [0.6, { y: 6, scaleY: 0.74, scaleX: 1.08 }],
        [1, { y: 6, scaleY: 0.66, scaleX: 1.12 }],
      ],
      torso: [
        [0, {}],
        [0.6, turn(-10)],
        [1, turn(-14)],
      ],
      head: [
        [0, {}],
        [0.2, turn(8)],
        [0.7, { y: 8, rotation: -18 }],
        [1, { y: 10, rotation: -22 }],
      ],
      armFront: [
        [0, {}],
        [0.6, turn(-40)],
        [1, turn(-46)],
      ],
      armBack: [
        [0, {}],
        [0.6, turn(24)],
        [1, turn(28)],
      ],
      legFront: [
        [0, {}],
        [0.6, turn(30)],
        [1, turn(36)],
      ],
      legBack: [
        [0, {}],
        [0.6, turn(-30)],
        [1, turn(-36)],
      ],
    },
  },
}

const SWORD: Record<string, Act> = {
  ATK1: {
    ms: 700,
    bones: {
      body: blow({ x: 8 }, { x: -18 }),
      torso: blow(turn(6), turn(-10)),
      armFront: blow(turn(70), turn(-50)),
      weapon: blow(turn(10), turn(-34)),
      armBack: blow(turn(-20), turn(20)),
      legFront: blow({}, turn(20)),
      legBack: blow({}, turn(-20)),
    },
  },
  ATK2: {
    ms: 700,
    bones: {
      body: blow({ x: 14 }, { x: -28 }),
      torso: blow(turn(8), turn(-14)),
      armFront: blow(turn(-44), turn(34)),
      weapon: blow(turn(-24), turn(-104)),
      armBack: blow(turn(30), turn(-26)),
      legFront: blow({}, turn(26)),
      legBack: blow({}, turn(-26)),
    },
  },
}
const BOW: Record<string, Act> = {
  ATK1: {
    ms: 700,
    bones: {
      body: [
        [0, {}],
        [0.4, { x: 4 }],
        [HIT, { x: 10 }],
        [1, {}],
      ],
      torso: [
        [0, {}],
        [0.4, turn(7)],
        [HIT, turn(2)],
        [1, {}],
      ],
      armFront: [
        [0, {}],
        [0.3, turn(34)],
        [0.7, turn(34)],
        [1, {}],
      ],
      weapon: [
        [0, {}],
        [0.3, { rotation: -38, scaleX: 1.1 }],
        [0.5, { rotation: -38, scaleX: 1.4 }],
        [HIT, { rotation: -38, scaleX: 0.85 }],
        [0.7, { rotation: -38 }],
        [1, {}],
      ],
      armBack: [
        [0, {}],
        [0.5, turn(-46)],
        [HIT, turn(10)],
        [1, {}],
      ],
    },
    light: [0.4, HIT],
  },
  ATK2: {
    ms: 700,
    bones: {
      body: [
        [0, {}],
        [0.4, { y: -12 }],
        [HIT, { x: 8, y: -12 }],
        [0.7, {}],
        [1, {}],
      ],
      torso: [
        [0, {}],
        [0.4, turn(12)],
        [HIT, turn(6)],
        [1, {}],
      ],
      armFront: [
        [0, {}],
        [0.3, turn(52)],
        [0.7, turn(52)],
        [1, {}],
      ],
      weapon: [
        [0, {}],
        [0.3, { rotation: -44, scaleX: 1.1 }],
        [0.5, { rotation: -44, scaleX: 1.4 }],
        [HIT, { rotation: -44, scaleX: 0.85 }],
        [0.7, { rotation: -44 }],
        [1, {}],
      ],
      armBack: [
        [0, {}],
        [0.5, turn(-60)],
        [HIT, turn(10)],
        [1, {}],
      ],
    },
    light: [0.4, HIT],
  },
}
const STAFF: Record<string, Act> = {
  ATK1: {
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
  ATK2: {
    ms: 700,
    bones: {
      body: blow({ y: -16 }, { y: 0, scaleY: 0.95 }),
      armFront: blow({ rotation: 56, y: -4 }, turn(6)),
      weapon: blow(turn(-54), turn(-8)),
      armBack: blow(turn(-70), turn(-10)),
      head: blow(turn(4), turn(-5)),
    },
    light: [0.3, 0.7],
  },
}
const SKILL: Act = {
  ms: 1000,
  bones: {
    body: [
      [0, {}],
      [0.2, { y: 3, scaleY: 0.95 }],
      [0.4, { y: -12 }],
      [0.7, { y: -12 }],
      [0.85, {}],
      [1, {}],
    ],
    armFront: [
      [0, {}],
      [0.4, turn(88)],
      [0.7, turn(88)],
      [1, {}],
    ],
    armBack: [
      [0, {}],
      [0.4, turn(-104)],
      [0.7, turn(-104)],
      [1, {}],
    ],
    weapon: [
      [0, {}],
      [0.4, turn(-84)],
      [0.7, turn(-84)],
      [1, {}],
    ],
    offHand: [
      [0, {}],
      [0.4, turn(96)],
      [0.7, turn(96)],
      [1, {}],
    ],
    head: [
      [0, {}],
      [0.4, turn(5)],
      [0.7, turn(5)],
      [1, {}],
    ],
    aura: [
      [0, { scaleX: 0.2, scaleY: 0.2 }],
      [0.15, { scaleX: 0.2, scaleY: 0.2 }],
      [0.45, {}],
      [0.6, { scaleX: 1.06, scaleY: 1.06 }],
      [0.85, { scaleX: 0.1, scaleY: 0.1 }],
      [1, {}],
    ],
  },
  light: [0.3, 0.8],
  aura: [0.15, 0.85],
}

/** The acts of a hero in the order in which the game counts them, for a figure of this scale. */
export function motions(profession: number, scale: number): Motion[] {
  const attacks = profession < 14 ? SWORD : profession === 14 ? BOW : STAFF
  const { Idle, Move, Dead1, Dead2 } = COMMON
  const acts = { Idle, Move, ...attacks, Skill: SKILL, Dead1, Dead2 }
  return Object.entries(acts).map(([name, { ms, bones, light, aura }]) => {
    const sized = (pose: Pose): Pose => ({
      ...pose,
      ...(pose.x !== undefined && { x: pose.x * scale }),
      ...(pose.y !== undefined && { y: pose.y * scale }),
    })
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
      slots: { light: shown(light), aura: shown(aura) },
    }
  })
}
