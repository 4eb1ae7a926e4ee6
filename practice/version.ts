/** What the version service answers. */
interface VersionService {
  /** Packages that are served; the client takes the first entry that fits its own package. */
  versions: VersionEntry[] | ''
  /** Port of the game server; 0: this client is too old. */
  gamePort: number
  /** 1: nobody may enter, for the reason in the text. */
  entryBan: 0 | 1
  banText: string
}

export interface VersionEntry {
  /** Package version of the Android package, or its beginning. */
  zong: string
  /** Package version of the iOS package, or its beginning. */
  zong2: string
  /** 0 released, 1 under review. */
  type: number
  /** Current versions on Android, iOS and mini-game hosts. */
  anzhuo: string
  pingguo: string
  weixin: string
  /** What an update brings, in simplified and traditional Chinese. */
  content: string
  content_tc: string
}

export const versionService = (gamePort: number): VersionService => ({
  versions: [
    {
      zong: '0.0.33',
      zong2: '0.0.33',
      type: 0,
      anzhuo: '2.5.900',
      pingguo: '2.5.900',
      weixin: '2.5.900',
      content: '修复了一些问题，请更新到最新版本。',
      content_tc: '修復了一些問題，請更新到最新版本。',
    },
  ],
  gamePort,
  entryBan: 0,
  banText: '',
})
