import { config, log } from '../../framework/config'
import { getWebParams } from '../../framework/utils/page'
import type { WriterGroup } from '../MsgSend'

/** Sign-in, purchases and gift codes. Whoever reads these values can act as the player, so they are never logged. */
export const account = {
  send_1000: 'string hostCode', // WeChat mini-game sign-in
  send_1002: 'string hostCode', // QQ mini-game sign-in
  send_1010: 'string mobile', // send an SMS code
  send_1011: 'string mobile, string smsCode', // phone sign-in
  send_1012: 'string openid, string legalName, string identityCard', // identity check
  send_1021: 'byte platform, string openid?, string mobile?, string smsCode?', // bind the account to another sign-in
  send_1022: 'string authorizationCode, string identityToken?, string user?', // check an Apple sign-in
  send_1023: 'byte platform, string openid, string mobile, byte age', // save the player's age
  send_1024: 'string token, string clientId', // check a Google sign-in
  send_1030: '', // ask for the account's deletion
  // withdraw the request for deletion
  send_1031: 'byte platform, string openid?, string nickName?, string headUrl?, byte sex, string mobile?',
  send_6401: 'string giftCode, byte platform', // redeem a gift code
  send_7700: 'int productId, string transactionId, string receipt', // check an Apple purchase
  send_7701: 'string purchaseRecord, string signature', // check a Google purchase

  /** Login. Test builds take the identity from the page address when it names one of two developer servers. */
  send_1020(platform: number, openid = '', nickName = '', headUrl = '', sex = 0, mobile = '') {
    let identity = { platform, openid, mobile }
    if (!config.online && ['2', '3'].includes(getWebParams('d'))) {
      const [testMobile, testUid] = [getWebParams('mobile'), getWebParams('uid')]
      if (testMobile) identity = { platform: 2, openid: '', mobile: testMobile }
      else if (testUid) identity = { platform: 1, openid: testUid, mobile: '' }
    }
    log(`登录信息：${identity.platform}`)
    this.writeByte(identity.platform)
    this.writeString(identity.openid)
    this.writeString(nickName)
    this.writeString(headUrl)
    this.writeByte(sex)
    this.writeString(identity.mobile)
  },
} satisfies WriterGroup
