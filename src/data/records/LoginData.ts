import { clock } from '../../engine'
import { game } from '../../framework/game'
import { getLocal, saveLocal } from '../../framework/utils/storage'

/** How far a player has come. */
export type Step =
  | 'login' // at the login screen, where whatever he asks for gets a line
  | 'connecting' // the line on which he is to be signed in is being made, for the first time or after a loss
  | 'identity' // the host of the mini-game is asked who he is, or the server has refused whom he says he is
  | 'signingIn'
  | 'signedIn'

type Identity = Pick<LoginData, 'type' | 'openid' | 'nickName' | 'headUrl' | 'mobile'>

/** The identity with which the client logs in, its copy in local storage, and how far the player has come. */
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
  pending?: Partial<Identity>

  // The way into the game

  #step: Step = 'connecting'
  /** How often the player, or his host, was asked who he is, or has answered. A line that is lost changes nothing. */
  #moves = 0
  /** Requests of the login screen for which a line is being made, by their id. */
  readonly asked = new Map<number, unknown[]>()

  get step() {
    return this.#step
  }

  /** The player comes further, or back. What belongs to the former step ends here. */
  reach(step: Step) {
    const former = this.#step
    this.#step = step
    this.asked.clear()
    if (step !== former && [step, former].some(one => ['login', 'identity'].includes(one))) this.#moves++
    // the server may still have something to say to a player who has left
    if (step === 'login' && ['signingIn', 'signedIn'].includes(former)) game.server.close()
  }

  /** Gives a function that does nothing any more once the player has signed in or out. */
  whileHere<Args extends unknown[]>(action: (...args: Args) => void) {
    const moves = this.#moves
    return (...args: Args) => {
      if (moves === this.#moves) action(...args)
    }
  }

  /** The server has accepted the login on the current line. */
  get loginIng() {
    return this.#step === 'signedIn'
  }

  // Flags

  /** Mini-games: the player lets the game use the host profile. */
  isAuth = false
  /** Mini-games: the host's login code was exchanged for the open id. */
  isGeted = false
  /** A test build has taken the identity from the page address. */
  isUsed = false
  /** A scene has been loaded once. The wait mark is shown only from then on. */
  mainResComplete = false

  /** There is an identity to log in with, whether the server knows it or not. */
  get logined(): boolean {
    return this.type !== 0
  }

  /** The player, whom the client knows, is still being signed in, for the first time or after a lost line. */
  get isUnderWay() {
    return this.logined && !this.loginIng
  }

  /** Makes up a profile for a player whom nobody has named. */
  createPlayer() {
    Object.assign(this, { nickName: this.randomName, headUrl: '0', sex: 0, mobile: '' })
  }

  /** A new name at every reading. */
  get randomName(): string {
    return `Player${Math.ceil(Math.random() * (9999 - 1001)) + 1001}`
  }

  /** Signs the player in as somebody, under a made-up name unless there is one. False: a login is under way already. */
  take(identity: Partial<Identity>): boolean {
    if (this.#step !== 'login') return false
    this.init()
    this.createPlayer()
    Object.assign(this, identity)
    return true
  }

  /** The server has agreed to what the account is bound to. */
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
