import { clock } from '../../engine'
import { getLocal, saveLocal } from '../../framework/utils/storage'

/** The identity with which the client logs in, its copy in local storage, and the state of the login. */
export class LoginData {
  // Keys of the stored identity

  readonly VESK_RIDER_LOGIN_PLATFORM = 'vesk_rider_login_platform'
  readonly VESK_RIDER_LOGIN_OPENID = 'vesk_rider_login_openid'
  readonly VESK_RIDER_LOGIN_NAME = 'vesk_rider_login_name'
  readonly VESK_RIDER_LOGIN_HEADURL = 'vesk_rider_login_headUrl'
  readonly VESK_RIDER_LOGIN_SEX = 'vesk_rider_login_sex'
  readonly VESK_RIDER_LOGIN_MOBILE = 'vesk_rider_login_mobile'

  // Platform codes as the server knows them; the buttons of the login screens have numbers of their own

  readonly WX_PLATFORM = 1
  readonly MOBILE_PLATFORM = 2
  readonly VISITOR_PLATFORM = 3
  readonly TAP_PLATFORM = 4
  readonly APPLE_PLATFORM = 5
  readonly FACEBOOK_PLATFORM = 6
  readonly QQ_PLATFORM = 7
  readonly GOOGLE_PLATFORM = 8

  // The identity

  /** Platform code; 0: not signed in. */
  type = 0
  /** The provider's user id; the device id of a visitor. */
  openid = ''
  nickName = ''
  headUrl = ''
  sex = 0
  mobile = ''

  /**
   * What the server is still checking: the phone of a sign-in, or what the account is being bound to. It becomes the
   * identity when the server has agreed, since every new line signs in with the identity at once.
   */
  pending?: Partial<Pick<LoginData, 'type' | 'openid' | 'nickName' | 'headUrl' | 'mobile'>>

  // Flags

  /** Mini-games: the player lets the game use the host profile. */
  isAuth = false
  /** Mini-games: the host's login code was exchanged for the open id. */
  isGeted = false
  /** A test build has taken the identity from the page address. */
  isUsed = false
  /** The lobby has been loaded once. The wait mark is shown only from then on. */
  mainResComplete = false
  /** The server has accepted the login on the current line; while it still checks it, `temporary.logining` is set. */
  loginIng = false

  /** There is an identity to log in with, whether the server knows it or not. */
  get logined(): boolean {
    return this.type !== 0
  }

  /** Makes up a profile for a player whom nobody has named. */
  createPlayer() {
    Object.assign(this, { nickName: this.randomName, headUrl: '0', sex: 0, mobile: '' })
  }

  /** A new name at every reading. */
  get randomName(): string {
    return `Player${Math.ceil(Math.random() * (9999 - 1001)) + 1001}`
  }

  /** The server has agreed to what the player signs in with. */
  takePending() {
    Object.assign(this, this.pending)
    this.pending = undefined
  }

  /** Forgets the identity, in memory and on the device. */
  forget() {
    this.init()
    this.clearlocal()
  }

  /** Forgets the identity in memory. */
  init() {
    Object.assign(this, { type: 0, openid: '', nickName: '', headUrl: '', sex: 0, mobile: '' })
  }

  /** Reads the stored identity. The storage may return numbers as texts. */
  initlocal() {
    const text = (key: string) => this.getlocal(key) ?? ''
    this.type = Number(text(this.VESK_RIDER_LOGIN_PLATFORM)) || 0
    this.openid = text(this.VESK_RIDER_LOGIN_OPENID)
    this.nickName = text(this.VESK_RIDER_LOGIN_NAME)
    this.headUrl = text(this.VESK_RIDER_LOGIN_HEADURL)
    this.sex = Number(text(this.VESK_RIDER_LOGIN_SEX)) || 0
    this.mobile = text(this.VESK_RIDER_LOGIN_MOBILE)
  }

  savelocal() {
    this.#store(this)
  }

  clearlocal() {
    this.#store(new LoginData())
  }

  getlocal(key: string) {
    return getLocal(key)
  }

  setlocal(key: string, value: string | number) {
    saveLocal(key, value)
  }

  #store({ type, openid, nickName, headUrl, sex, mobile }: LoginData) {
    this.setlocal(this.VESK_RIDER_LOGIN_PLATFORM, type)
    this.setlocal(this.VESK_RIDER_LOGIN_OPENID, openid)
    this.setlocal(this.VESK_RIDER_LOGIN_NAME, nickName)
    this.setlocal(this.VESK_RIDER_LOGIN_HEADURL, headUrl)
    this.setlocal(this.VESK_RIDER_LOGIN_SEX, sex)
    this.setlocal(this.VESK_RIDER_LOGIN_MOBILE, mobile)
  }

  /** Age in whole years of the holder of an identity number: 18 characters, or 15 with a birth year of two digits. */
  getAgeByIdcode(code: string): number {
    const birth = code.length === 18 ? code.slice(6, 14) : `19${code.slice(6, 12)}`
    const now = new Date(clock.wall)
    const today = (now.getMonth() + 1) * 100 + now.getDate()
    return now.getFullYear() - Number(birth.slice(0, 4)) - (today < Number(birth.slice(4)) ? 1 : 0)
  }
}
