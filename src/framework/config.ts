import { deployment } from './deployment'

export const ReleasePlatform = { WX: 'wxgame', QQ: 'qqgame', APP: 'app' } as const

/** The build's platform; "local" is a developer build without a server. */
export type Platform = (typeof ReleasePlatform)[keyof typeof ReleasePlatform] | 'local'

/** Sign-in kinds: 1 guest, 2 phone, 3 TapTap, 4 Apple, 5 Facebook, 6 Google. */
type LoginKinds = readonly number[]

/** Version of the resources. */
const resourceVersion = '2.5.900'

/** What the build is made for, as the environment of the build command tells; by default the domestic app. */
const {
  VITE_PLATFORM = ReleasePlatform.APP,
  VITE_EDITION,
  VITE_KIND,
  VITE_SIGN_IN,
  VITE_STAMP = resourceVersion,
} = import.meta.env ?? {}
const platform = VITE_PLATFORM as Platform
const os = VITE_EDITION === 'os'
const online = VITE_KIND !== 'test'

/** The sign-ins of the domestic edition, unless the build names its own. */
const signIns = (kinds: LoginKinds): LoginKinds => VITE_SIGN_IN?.split(',').map(Number) ?? kinds

const contentUrl = `${deployment.cdn}plonx/${resourceVersion}/`
/** Released mini-games fetch their files; all other builds bring them along. */
const filesUrl = online && [ReleasePlatform.WX, ReleasePlatform.QQ].includes(platform as never) ? contentUrl : ''

/** Everything that differs between builds, and the server addresses that start-up fills in. */
export const config = {
  platform,
  /** Overseas edition. */
  os,
  /** Release or review build; false makes a test build that honours page parameters. */
  online,
  /** Console logging. */
  log: false,
  /** Shows ids behind names. */
  info: !online,
  mustBeReadNotice: true,
  miniGameAllowLanguage: false,
  allHurtEffect: false,
  showStat: false,
  fightDelay: false,
  fightDebugger: false,

  /** Version of the installed package; chooses the entry of the server's version list. */
  PACKAGE_V: '0.0.33',
  /** Version of the game; the server answers it with the game port. */
  VERSION: '2.5.8.1',
  /** Version of the resources. */
  v: resourceVersion,
  ANDROID_V: '2.5.900',
  IOS_V: '2.5.900',
  WEB_ANDROID_V: '1',
  WEB_IOS_V: '1',
  local_res_v: '2.5.900.001',

  androidLoginType: signIns([2, 3]),
  iosLoginType: signIns([2, 4]),
  androidOsLoginType: [1, 6] as LoginKinds,
  iosOsLoginType: [1, 4, 6] as LoginKinds,
  androidBindType: [2, 3] as LoginKinds,
  iosBindType: [2, 3, 4] as LoginKinds,
  androidOsBindType: [6] as LoginKinds,
  iosOsBindType: [4, 6] as LoginKinds,

  allowVideo: true,
  videoFailGetReward: false,
  allowResultBanner: true,
  resultLianDongBanner: true,
  bannerAdCloseDestroy: true,
  appVideoExamine: false,

  cdn: deployment.cdn,
  allUrl: contentUrl,
  /** Prefix of every resource path; empty when the files come with the package. */
  headUrl: filesUrl,
  /** Prefix of the JSON data files. */
  file_v: filesUrl,
  soundUrl: `${filesUrl}sound/`,
  excelDir: os ? 'excel/os/' : 'excel/in/',
  gameW: 1080,
  gameH: 1920,
  screenMode: 'none',
  exportSceneToJson: true,

  /** Address of the next connection: the version service first, then the game server. */
  socketAddress: '',
  socketReleaseAddress: '',
  socketExamineAddress: '',
  socketVersionAddress: '',
  /** Port of the game server; 0: this client's version is not served. */
  dynamic_port: 0,
  errorInterface: deployment.errorInterface,
  development_socket: deployment.developmentSockets,

  /** Address of a developer's server: an entry of the list above, or a host. */
  getTestAddress(d: string | number, port?: number): string {
    return `${config.development_socket[Number(d)] ?? `ws://${d}`}:${port ?? config.dynamic_port}/socket`
  },
}

/** Feature switches and web links; the server constants and the configuration file overwrite the switches. */
export const AppConfig = {
  skipAntiAddictionAbility: false,
  madAbility: false,
  everydayMedalAbility: false,
  /** The season privilege spares advertisements, too. */
  seasonVipMadAbility: false,
  /** The season privilege is bought with 1: currency, 2: money. */
  seasonVipOpenType: 1,
  mallSellMedal: 0,
  registTimeLimitReward: 0,
  healthyAbility: 1,
  xyAbility: 1,
  giftCodeAbility: 1,
  agreementWebUrl: deployment.agreementWebUrl,
  privacyWebUrl: deployment.privacyWebUrl,
  agreementOsWebUrl: deployment.agreementOsWebUrl,
  privacyOsWebUrl: deployment.privacyOsWebUrl,
  tapCommunityWebUrl: deployment.tapCommunityWebUrl,
  gameGLWebUrl: deployment.gameGLWebUrl,
  welfareWebUrl: deployment.welfareWebUrl,
}

/** In mini-games it is new as soon as a file is that their hosts keep. */
const buildStamp = `?v=${VITE_STAMP}`

/** Suffixes of file addresses. */
export const version = {
  cacheRes: buildStamp,
  resv: buildStamp,
  /** New at every start, so that data files never come from a cache. */
  no_v: `?v=${Date.now().toString(32)}`,
}

/** Console logging, silent unless the build asks for it. */
export const log = (...values: unknown[]) => {
  if (config.log) console.log(...values)
}
