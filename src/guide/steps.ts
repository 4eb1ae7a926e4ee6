/*
 * Builds the tutorial as plain data, anew on each call. Every entry goes through `step`, which
 * lays defaults beneath it; presets such as `TAP` and `ACT` add how the step is completed, and
 * fields written after a preset win over it. `say` turns word keys and colours into the text of a
 * step. The order of the array matters beyond the sequence of lessons: inserting, removing or
 * moving a step changes which one a stored index refers to.
 */
import type { GuideStep, GuideText } from '../data/guideSteps'
import { type WordKey, Words } from '../data/LanguageUtils'

const DARK = '#4f4743'
const BLUE = '#5b8be3'
const ORANGE = '#f06f08'
const RED = '#f15e5e'

/**
 * Splits the pairs into two parallel arrays, so `text[i]` is drawn in `color[i]`: a blue piece
 * followed by a dark one gives two texts and the colours `[BLUE, DARK]`. A `box` replaces the
 * default instead of being merged with it, so a caller that passes a flag has to repeat `hideTips:
 * true` to keep it.
 */
const say = (pieces: [text: WordKey, color: string][], box: Partial<GuideText> = { hideTips: true }): GuideText => ({
  text: pieces.map(([key]) => Words[key]),
  color: pieces.map(([, color]) => color),
  ...box,
})

/**
 * Fields are spread last and override the defaults one by one: 'n21' gets the scene 'talk-n21' but
 * its own point, 0.6 instead of 0.42. The merge is shallow, so a step that gives `toStep` replaces
 * all of it; 'n01' thereby has no `errorTo`. Ids must suit the scene names derived from them.
 */
const step = (id: string, fields: Partial<GuideStep>): GuideStep => ({
  id,
  scene: `talk-${id}`,
  content: true,
  point: 0.42,
  buriedPoint: id,
  toStep: { scene: 'rankFight', errorTo: 'n11' },
  ...fields,
})

/** Steps in which the player taps the hole, or anywhere. */
const TAP = { triggerRemove: true, doNext: 'click' }
/**
 * Builds on `TAP`, so a change there reaches these steps too.
 */
const TAP_ANYWHERE = { ...TAP, screenTigger: true }
/** Steps in which the player does something on the screens beneath. */
const ACT = { through: true, noTigger: true }
/**
 * The explicit `undefined` is needed: it overrides the id that `step` would otherwise put into
 * `buriedPoint`. Leaving the field out would bring the default back.
 */
const PLAY_FREELY = { ...ACT, buriedPoint: undefined, repeatRule: ['sendcard', 'outcard', 'throwcard'] }

/**
 * Passed to `say` as the whole box, so texts with this picture carry no `hideTips`.
 */
const DRAG_CARD = { imgTips: true, tipsImage: 'guide/tdkp.png' }

/** The tutorial: a match with one lesson after another, then the way to the next match. The server stores the index. */
export const tutorialSteps = (): GuideStep[] => [
  step('n01', { content: false, toStep: { scene: 'rankFight' } }),
  step('n11', {
    ...TAP,
    toStep: { scene: 'rankFight', errorTo: 'n01' },
    text: say([['TIPUTILS_GUIDE_N11_1', DARK]]),
  }),
  step('n21', {
    ...TAP_ANYWHERE,
    point: 0.6,
    necessary: [40301, 20803, 20201],
    text: say(
      [
        ['TIPUTILS_GUIDE_N21_1', DARK],
        ['TIPUTILS_GUIDE_N21_2', BLUE],
        ['TIPUTILS_GUIDE_N21_3', DARK],
        ['TIPUTILS_GUIDE_N21_4', BLUE],
      ],
      { flag: 'down', hideTips: true },
    ),
  }),
  step('n31', {
    ...ACT,
    necessary: '20803',
    mustbe: 'outcard',
    doNext: 'expAniComplete',
    text: say(
      [
        ['TIPUTILS_GUIDE_N31_1', DARK],
        ['TIPUTILS_GUIDE_N31_2', ORANGE],
        ['TIPUTILS_GUIDE_N31_3', DARK],
      ],
      DRAG_CARD,
    ),
  }),
  step('n41', {
    ...TAP_ANYWHERE,
    point: 0.6,
    necessaryHero: '120801',
    text: say([['TIPUTILS_GUIDE_N41_1', DARK]], { flag: 'down', hideTips: true }),
  }),
  step('n51', {
    ...ACT,
    necessary: '20201',
    mustbe: 'outcard',
    doNext: 'powerAniComplete',
    text: say(
      [
        ['TIPUTILS_GUIDE_N51_1', DARK],
        ['TIPUTILS_GUIDE_N51_2', BLUE],
        ['TIPUTILS_GUIDE_N51_3', DARK],
      ],
      DRAG_CARD,
    ),
  }),
  step('n61', {
    ...TAP,
    necessary: '20704',
    text: say(
      [
        ['TIPUTILS_GUIDE_N61_1', BLUE],
        ['TIPUTILS_GUIDE_N61_2', DARK],
      ],
      { flag: 'down', hideTips: true },
    ),
  }),
  step('n71', {
    ...TAP_ANYWHERE,
    necessary: '20704',
    necessaryHero: '120701',
    toStep: { scene: 'rankFight', fightTo: 'n61', errorTo: 'n11' },
  }),
  step('n81', {
    ...ACT,
    necessary: [],
    doNext: 'exchangePosition',
    text: say([
      ['TIPUTILS_GUIDE_N81_1', DARK],
      ['TIPUTILS_GUIDE_N81_2', BLUE],
    ]),
  }),
  step('n91', { ...TAP_ANYWHERE, text: say([['TIPUTILS_GUIDE_N91_1', DARK]], { flag: 'up', hideTips: true }) }),
  step('n101', {
    ...TAP_ANYWHERE,
    text: say([
      ['TIPUTILS_GUIDE_N101_1', DARK],
      ['TIPUTILS_GUIDE_N101_2', BLUE],
    ]),
  }),
  step('k1k2k3', { ...PLAY_FREELY, point: 0.5, auto: true, repeat: 'k1k2k3', doNext: 'round_start_sendcard' }),
  step('n111', {
    ...ACT,
    necessary: ['20203', '40304', '20303'],
    mustbe: 'throwcard',
    doNext: 'throwcard',
    fingerScale: 0.75,
    text: say([
      ['TIPUTILS_GUIDE_N111_1', DARK],
      ['TIPUTILS_GUIDE_N111_2', RED],
      ['TIPUTILS_GUIDE_N111_3', DARK],
    ]),
  }),
  step('n131', {
    ...TAP_ANYWHERE,
    text: say([
      ['TIPUTILS_GUIDE_N131_1', DARK],
      ['TIPUTILS_GUIDE_N131_2', BLUE],
      ['TIPUTILS_GUIDE_N131_3', DARK],
    ]),
  }),
  step('k1k2k3k4k5', {
    ...PLAY_FREELY,
    point: 0.5,
    auto: true,
    repeat: 'k1k2k3k4k5',
    doNext: 'gameOver',
    toStep: { scene: 'rankFight', errorTo: 'n151' },
  }),
  step('n151', {
    ...PLAY_FREELY,
    content: false,
    repeat: 'talk-n151',
    doNext: 'selectModel',
    toStep: { scene: 'main' },
  }),
]
