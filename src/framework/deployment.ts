/**
 * Where this build's services live: the settings of a deployment. The start-up reads the server addresses from
 * json/config; everything here points at this machine until a deployment says otherwise.
 */
export const deployment = {
  /** Base address of downloadable content of the mini-game builds. */
  cdn: 'http://127.0.0.1:8080/',
  /** Receiver of the error reports of online builds. */
  errorInterface: 'http://127.0.0.1:8006/clientError/',
  /** Game servers of the developers, chosen by the page parameter `d` of test builds. */
  developmentSockets: Array<string>(7).fill('ws://127.0.0.1'),
  agreementWebUrl: 'http://127.0.0.1:8006/agreement.html',
  privacyWebUrl: 'http://127.0.0.1:8006/privacy.html',
  agreementOsWebUrl: 'http://127.0.0.1:8006/agreement_os.html',
  privacyOsWebUrl: 'http://127.0.0.1:8006/privacy_os.html',
  tapCommunityWebUrl: 'http://127.0.0.1:8006/community.html',
  gameGLWebUrl: 'http://127.0.0.1:8006/guide.html',
  welfareWebUrl: 'http://127.0.0.1:8006/welfare.html',

  // Where players update the app

  /** The overseas app: its package on Google Play, its page in the App Store. */
  googlePackage: '',
  appStoreOsUrl: '',
  appStoreUrl: '',
  /** The game on TapTap: its id there, and its page for phones without the TapTap app. */
  tapTapId: '',
  tapTapUrl: '',

  /** The TapTap services for developers: sign-in, and the check of age and play time. */
  tapClientId: '',
  tapClientToken: '',
  tapServerUrl: '',
  /** The events by which the attribution service learns of the tutorial's beginning and end, and of a purchase. */
  tutorialStartEvent: '',
  tutorialEndEvent: '3bingk',
  purchaseEvent: '',

  // Advertisements

  /** TapTap: the account with the network, and the place of the rewarded video. */
  tapAd: { mediaId: 0, mediaName: 'Veskhold', mediaKey: '', spaceId: 0 },
  /** Tencent: banners, and the rewarded video of the app for iOS. */
  tencentAd: { iosApp: '', iosVideo: '', iosBanner: '', androidBanner: '' },

  // Mini-games: the key of the statistics, and the advertisements of each host

  miniGameStatistics: { wx: '', qq: '' },
  miniGameAds: { wx: { video: '', banner: '' }, qq: { video: '', banner: '' } },

  /** Share pictures that the mini-game host has approved: the id it issued and the picture's address, by picture. */
  shareTemplates: {} as Record<string, { id: string; wx: string } | undefined>,
}
