// biome-ignore-all format: written by wire/declarations.ts from messages.json, one message a line

type Empty = Record<never, never>

/** A number is sent in its text form. */
type Text = string | number

/** The requests of the client, as they are read. */
export interface Requests {
  /**
   * Keys are message ids, and both interfaces share the numbers: the answer to request 4326, for
   * instance, stands under 4326 in Replies.
   */
  99: { messageKey: number }
  998: { clientTimeMs: number }
  1000: { hostCode: string }
  1002: { hostCode: string }
  1010: { mobile: string }
  1011: { mobile: string; smsCode: string }
  1012: { openId: string; legalName: string; idCardNumber: string }
  1020: { platform: number; openId: string; nickname: string; headUrl: string; sex: number; mobile: string }
  1021: { platform: number; openId: string; mobile: string; smsCode: string }
  1022: { authorizationCode: string; identityToken: string; user: string }
  1023: { platform: number; openId: string; mobile: string; age: number }
  1024: { token: string; clientId: string }
  /**
   * Empty comes down to the type {}, for which TypeScript does not report surplus fields, so a
   * field added to such a message by mistake goes unnoticed by the compiler.
   */
  1030: Empty
  1031: { platform: number; openId: string; nickname: string; headUrl: string; sex: number; mobile: string }
  1041: { clientVersion: string }
  2004: { rewardId: number; claimType: number }
  2008: Empty
  2009: Empty
  2012: { type: number }
  2013: { uid: number }
  2020: { page: number; count: number }
  2021: { page: number; count: number }
  2022: Empty
  2023: Empty
  2025: { page: number; count: number }
  2026: Empty
  2027: { uid: number }
  /**
   * Names can change between request and answer: this one asks with board, while the answer under
   * the same id has kind.
   */
  2028: { board: number; uid: number }
  2029: { board: number; page: number }
  2030: { board: number }
  2031: { board: number }
  2033: { board: number }
  2040: { itemId: number }
  2041: { itemId: number }
  2042: { heroId: number }
  2043: Empty
  2044: Empty
  2051: Empty
  /**
   * Decks go by deckIndex here and by deck in the answer, so a request object cannot simply be
   * sent back.
   */
  2063: { deckIndex: number; position: number; heroId: number }
  2064: { position: number; id: number }
  2065: Empty
  2066: { deckIndex: number; position: number }
  2067: { deckIndex: number }
  /**
   * Takes heroes with their positions as a list, the same pairs that 4019 uses during a match.
   */
  2068: { deckIndex: number; heroes: readonly { heroId: number; position: number }[] }
  2070: Empty
  2071: Empty
  2072: Empty
  2073: { itemId: number; count: number }
  2074: { video: number }
  2075: { goodsId: number }
  2077: Empty
  2081: { goodsId: number; video: number }
  2082: { goodsId: number }
  2083: { goodsId: number }
  2084: { goodsId: number }
  2085: { goodsId: number }
  2087: { video: number }
  2088: Empty
  2090: { step: number }
  2091: { step: number }
  2092: { route: number }
  2130: { inviterUid: number }
  2150: { inviterUid: number }
  2170: { inviterUid: number }
  2330: { nickname: string; headUrl: string; sex: number }
  2341: { rewardId: number; kind: number }
  /**
   * Has the same two fields as 2341 in another order. Order means nothing to the type, so the
   * compiler accepts one object for either id and cannot tell a mix-up.
   */
  2342: { kind: number; rewardId: number }
  2343: { rewards: readonly { rewardId: number; kind: number }[] }
  2345: Empty
  2346: Empty
  2347: Empty
  2348: Empty
  2349: Empty
  2350: Empty
  2351: Empty
  2352: { rewardId: number }
  2354: { inviterUid: number }
  2381: { rewardId: number }
  2383: { rewardId: number }
  2400: { mode: number }
  2410: Empty
  2420: { goodsId: number }
  2421: { goodsId: number }
  2500: Empty
  2510: { taskId: number; doubled: number; videoType: number }
  2520: { taskLevel: number }
  2530: { taskLevel: number }
  2540: { taskLevel: number }
  2600: Empty
  2710: { page: number }
  2711: Empty
  2720: { mailId: string }
  2730: { mailId: string }
  2740: Empty
  2741: { mailId: string }
  2742: { mails: readonly string[] }
  2743: { mails: readonly string[] }
  2800: { kind: number; heroId: number; slot: number; cardId: number }
  2810: { kind: number; heroId: number; cardId: number }
  /**
   * Sends several cards with their slots at once, where 2800 sets a single one; the two also
   * differ in naming the first field type and kind.
   */
  2811: { type: number; heroId: number; deck: number; cards: readonly { slot: number; cardId: number }[] }
  2820: { kind: number; heroId: number; deckIndex: number }
  2821: { heroId: number }
  2822: Empty
  2825: Empty
  2826: { heroId: number; cardId: number }
  2827: { heroId: number; cardId: number }
  2828: { uid: number; deckIndex: number }
  /**
   * Nested on two levels: each hero brings his position, skin and rune and a card list of his own,
   * in which slot says where a card belongs.
   */
  2829: { deck: number; heroes: readonly { heroId: number; position: number; skin: string; runeId: string; cards: readonly { cardId: number; slot: number }[] }[] }
  2834: Empty
  2835: { currency: number }
  2836: { deckIndex: number; name: string }
  2837: { uid: number }
  2838: { deckIndex: number }
  2839: { page: number; authorUid: number }
  2840: { deckIndex: number }
  2841: { ownDeckIndex: number; sharerUid: number; sharerDeckIndex: number }
  2842: { propIndex: number }
  2843: { propIndex: number }
  2844: Empty
  /**
   * The price is text here, unlike the numbers for cost elsewhere, so it has to be converted
   * before any arithmetic.
   */
  2845: { heroId: number; price: string }
  2846: { deckIndex: number }
  2847: Empty
  2848: Empty
  2849: Empty
  2850: { names: readonly string[] }
  2851: Empty
  2950: { heroId: number; deckIndex: number }
  2951: { heroId: number; skinIndex: string }
  2952: { heroId: number; skinIndex: string; deckIndex: number }
  /**
   * Flags are numbers throughout these messages, never booleans. The test of the first lesson
   * sends isGuide as 1 together with Mode.free.
   */
  3001: { mode: number; isGuide: number }
  3002: Empty
  3004: Empty
  3005: { realPlayersOnly: number }
  3100: { mode: number; isGuide: number }
  3110: { roomNumber: number; ready: number; mode: number }
  3120: { ready: number; mode: number }
  3130: { mode: number }
  /**
   * The test sends 100 here after its 3130 has been answered with code 1, and waits for the
   * opponent in 3001 afterwards.
   */
  3140: { percent: number; mode: number }
  3150: { mode: number }
  3160: Empty
  3171: { mode: number; heroes: readonly number[] }
  3172: { mode: number; heroes: readonly number[] }
  3500: Empty
  3501: { roomType: number }
  3510: { heroId: number }
  /**
   * Several ids in one text, whereas 3171 and 3172 take a list of numbers; the two forms are not
   * interchangeable.
   */
  3540: { heroIds: string }
  3550: Empty
  3560: { type: number }
  3570: Empty
  3581: { wins: number }
  3582: { type: number }
  3583: { step: string }
  3584: Empty
  3586: { heroId: number; cardId: number }
  3587: Empty
  4002: { cards: readonly string[] }
  /**
   * The type tells what to do with the card: 1 plays it, 2 throws it away. The id travels as text,
   * so 20703 is sent as '20703', while 4025 takes its cards as numbers.
   */
  4003: { type: number; cardId: string; mode: number }
  4004: Empty
  4011: { type: number }
  4015: { mode: number }
  4016: Empty
  4017: Empty
  /**
   * Has to name the whole lineup: the tests leave out one hero and get code 0. Places up to 10 are
   * accepted, 11 is not.
   */
  4019: { heroes: readonly { heroId: number; position: number }[]; mode: number }
  4020: { chatId: string; mode: number }
  /**
   * Names the cards of the opening hand to give back, not those to keep.
   */
  4025: { cards: readonly number[]; mode: number }
  4040: { mode: number }
  4050: { mode: number }
  4122: { id: string; number: number; mode: number }
  /**
   * Carries no mode, although its answer does, so the server has to know from elsewhere which
   * match is meant.
   */
  4303: Empty
  /**
   * One request serves all kinds of goods, so some fields matter for a few of them: otherHeroId
   * for moving experience, runeId for raising a rune. The tests fill the rest with 0 and an empty
   * text. The index counts from 0.
   */
  4309: { mode: number; supplyIndex: number; heroId: number; otherHeroId: number; runeId: string }
  4312: { mode: number; value: string }
  4313: { mode: number }
  4314: { mode: number; value: string }
  /**
   * Chooses from the draw pile for the discard pile and takes a list, like 4321 for the opposite
   * way; 4318 to 4320, which bring a card to the hand, take a single id.
   */
  4316: { mode: number; cards: readonly number[] }
  4318: { mode: number; cardId: number }
  4319: { mode: number; cardId: number }
  4320: { mode: number; cardId: number }
  4321: { mode: number; cards: readonly number[] }
  /**
   * Ends the player's turn. The tests send it to get to the fight and to the next round.
   */
  4326: { mode: number }
  4327: { type: number }
  4328: Empty
  /**
   * The adjustments are lists of unknown values, so each element has to be narrowed before it can
   * be read; the lineups, cards, equipment and runes of both sides come as text.
   */
  5000: { ownHeroes: string; ownAdjusts: readonly unknown[]; enemyHeroes: string; enemyAdjusts: readonly unknown[]; ownCards: string; enemyCards: string; ownEquip: string; enemyEquip: string; ownRunes: string; enemyRunes: string }
  5003: { eventId: number }
  5004: Empty
  5005: { page: number }
  5006: { eventId: number }
  5007: { eventId: number }
  5008: Empty
  5010: { page: number }
  5011: Empty
  6000: { mode: number }
  6001: Empty
  6002: { frameId: number }
  6101: Empty
  6102: Empty
  6103: Empty
  6201: Empty
  6202: { towerSkinId: number }
  6301: Empty
  6302: { slot: number }
  6303: { slot: number }
  6304: { video: number; slot: number }
  6305: { slot: number }
  6306: { slot: number }
  6401: { giftCode: string; platform: number }
  6501: Empty
  6502: { type: number; nickname: string }
  6503: { headId: number }
  6601: Empty
  6602: Empty
  6603: Empty
  6604: { type: number; storyId: number; chapterId: number }
  6605: Empty
  6606: Empty
  6701: Empty
  6801: Empty
  6802: Empty
  6901: Empty
  7001: { uid: number }
  7002: { uid: number }
  7003: { uid: number }
  7004: Empty
  7005: { emotes: readonly number[] }
  7100: Empty
  7101: { blessingId: number }
  7200: Empty
  7201: Empty
  7202: Empty
  7203: Empty
  7204: Empty
  7301: { mode: number }
  /**
   * The position is where the equipment lies now. The place is empty afterwards, so repeating the
   * same request gives -1.
   */
  7302: { mode: number; heroId: number; bagPosition: number }
  /**
   * The position is that of the tool that does the work, not the goal of the equipment; where each
   * piece lands is told by toPos in the answer.
   */
  7303: { mode: number; heroId: number; bagPosition: number }
  7304: { mode: number; heroId: number; bagPosition: number }
  7306: { mode: number; bagPosition: number }
  7308: { type: number; mode: number; heroId: number; bagPosition: number; target: number }
  7310: { mode: number; opponentUid: number }
  7311: { mode: number; opponentUid: number }
  7312: { mode: number; fromPosition: number; toPosition: number }
  7315: { mode: number; bagPosition: number }
  /**
   * Here the position is the goal: it must be free, and a taken place gives -2 and leaves the
   * equipment on the hero.
   */
  7316: { mode: number; heroId: number; equipId: number; bagPosition: number }
  7318: { mode: number; bagPosition: number; runeId: string }
  /**
   * Asks for one hero of the player with this uid; a hero without runes gets an empty list.
   */
  7402: { uid: number; mode: number; heroId: number }
  7403: { heroId: number; runeId: string }
  7404: { uid: number; mode: number; heroId: number; deckIndex: number }
  7405: { mode: number; heroId: number; runeId: string; deckIndex: number }
  7406: Empty
  7501: { day: number }
  7502: Empty
  7503: Empty
  7504: { giftNumber: number }
  7600: { goodsId: number }
  7700: { productId: number; transactionId: string; receipt: string }
  /**
   * The purchase may have any shape as far as the type goes, so the reader has to check it before
   * using a field.
   */
  7701: { purchase: unknown; signature: string }
  7801: { language: string }
  7900: Empty
  7901: Empty
  7902: Empty
  7903: Empty
  7904: Empty
  7905: Empty
  7950: Empty
  8001: Empty
  8002: Empty
  8003: Empty
  10001: Empty
  20001: Empty
  20002: { isGuide: number; difficulty: number; point: number; levelId: number }
  20003: { type: number; difficulty: number }
  20004: { heroIds: string }
  20005: Empty
  20006: Empty
  20007: { eventId: string }
  /**
   * What a choice looks like is left open by the type and has to be narrowed by the code that
   * handles the event.
   */
  20008: { eventId: string; choice: unknown }
  20009: { difficulty: number }
  20010: Empty
  20011: Empty
  20012: Empty
  20013: { lineupIndex: number }
  20014: Empty
  20015: Empty
  20016: Empty
  20017: Empty
  20018: Empty
  20019: Empty
  20020: { type: number }
  20021: Empty
  20022: Empty
  20023: Empty
  20024: { eventId: string }
  20025: { index: number }
  20026: { heroIds: string; index: number; difficulty: number; point: number }
  20028: Empty
  20029: Empty
  20030: Empty
  20032: { difficulty: number }
  20034: { point: number; difficulty: number; flag: number }
  20035: { difficulty: number; island: number }
  20036: { difficulty: number }
  /**
   * Heroes are one text here, but a list of numbers in 20046 and 20047.
   */
  20037: { difficulty: number; heroIds: string }
  20038: { point: number; difficulty: number; propIndex: number }
  20039: { point: number; difficulty: number; propIndex: number }
  20040: { point: number; difficulty: number; price: string }
  20041: Empty
  20042: { runes: readonly string[] }
  20043: Empty
  20045: { eventId: string }
  20046: { stage: number; type: number; heroes: readonly number[] }
  20047: { point: number; difficulty: number; heroes: readonly number[] }
  20048: { recordId: string }
  20049: Empty
  20050: { recordId: string }
  20051: { page: number; authorUid: number; heroIds: string }
  20052: { recordId: string }
  20053: { recordId: string }
  20054: Empty
  20055: { recordId: string }
  20056: { page: number }
  20058: { cardId: number }
  /**
   * Sends the offered cards along with the one to be replaced; the answer names one card gained
   * and one given.
   */
  20059: { offered: readonly number[]; replacedCardId: number }
  20060: Empty
}

/** What the server sends, as it is written. The fields of a tail that is not always sent are optional. */
export interface Replies {
  /**
   * Requests has no entry with this id, nor with 89 or 90, so these do not answer a request of the
   * same number.
   */
  88: Empty
  89: Empty
  /**
   * Text accepts a number as well as a string, so the caller need not convert a value such as an
   * id beforehand.
   */
  90: { text: Text }
  99: { messageKey: number }
  998: { time: number }
  1000: { openId: Text }
  /**
   * Apart from uid, any field may be undefined to the type, and a reader must be ready for that.
   * The optional marks do not say that the tail belongs together, so the compiler accepts a part
   * of it too.
   */
  1001: { uid: number; openId?: Text; platform?: number; nickname?: Text; headUrl?: Text; sex?: number; gold?: Text; dust?: Text; formerStars?: number; bagSlots?: number; activeDeck?: number; tutorialStep?: number; invitingPlayer?: number; openGold?: number; winStreak?: number; fightCount?: number; medals?: Text; tickets?: Text; equipTutorialStep?: number; tutorialRoute?: number; createdAtMs?: number; loginRewardSplitMs?: number; glory?: Text; age?: number }
  1002: { openId: Text }
  1010: { code: number }
  1011: { code: number }
  1012: { code: number }
  1020: { code: number; openId?: Text }
  1021: { code: number }
  1022: { code: number; openId?: Text }
  1023: { code: number }
  1024: { code: number; openId?: Text }
  1030: { code: number }
  1031: { code: number }
  1040: Empty
  1041: { versions: unknown; gamePort: number; entryBan: number; banText: Text }
  /**
   * Typed as unknown although the client relies on single names in it. For a player whose new
   * opening hand is free, the test finds universalCoupon_refreshSelectCard_cost at 0.
   */
  1050: { constants: unknown }
  2005: Empty
  2006: Empty
  2007: Empty
  2010: Empty
  2011: { taskId: number; progress: number; state: number }
  2012: { code: number }
  /**
   * A code alone is a complete message here, which is how a request can be refused without data.
   * Mind the spelling: nickName in this message, nickname in 1001.
   */
  2013: { code: number; uid?: number; nickName?: Text; headUrl?: Text; sex?: number; stars?: number; bestLevel?: number }
  /**
   * The fields do not run in numeric order, f14 comes straight after colour, and there is no f1.
   * They are matched by name, so the order has no effect on the type.
   */
  2014: { entries: readonly { colour: number; f14: number; f2: number; f3: number; f4: number; f5: number; f6: number; f7: number; f8: number; f9: number; f10: number; f11: number; f12: number; f13: number }[] }
  2028: { code: number; kind?: number; uid?: number; nickName?: Text; headUrl?: Text; sex?: number; value?: number; publicDeck?: number }
  2029: { code: number; kind?: number; entries?: readonly { rank: number; uid: number; value: number }[]; ownRank?: number; ownValue?: number; page?: number; total?: number }
  2030: { code: number; kind: number; rank: number }
  2031: { code: number; kind?: number; rewards?: Text }
  2033: { code: number; kind?: number; waiting?: number }
  /**
   * Items is either a list or a plain number. A check such as typeof items === 'number' has to
   * come before any list method, or the code does not compile.
   */
  2040: { kind: number; items: readonly { itemId: Text; num: number; currency: number; amount: number }[] | number }
  2041: { code: number }
  2043: Empty
  /**
   * Reports its result in state and not in code, like 2051 and 2063, so a helper that reads code
   * does not fit these messages.
   */
  2044: { state: number; itemId?: number; num?: number }
  2050: { items: readonly { itemId: number; num: number }[] }
  2051: { state: number }
  2060: Empty
  2061: Empty
  2062: { heroes: readonly { heroId: number; maxLevel: number }[] }
  2063: { state: number; deck?: number; position?: number; heroId?: number }
  2064: { code: number }
  2065: { decks: readonly { deck: number; name: Text; heroes: readonly { heroId: number; position: number; skin: Text }[] }[] }
  2066: { state: number; deck?: number; position?: number }
  2067: { code: number; deck?: number }
  2068: { code: number; deck?: number; heroes?: readonly { heroId: number; position: number }[] }
  2070: { videoLimited: number; videoEmote: number }
  2071: { code: number; videoLeft?: number; refreshLeft?: number }
  2072: { code: number; itemId?: number; nextOfferId?: number }
  2073: { itemId: number; num: number }
  2074: { code: number }
  2075: { code: number; itemId?: number }
  2076: Empty
  2077: { packs: readonly number[]; limited: readonly number[]; emotes: readonly number[] }
  /**
   * An optional field can stand before a required one: replacements may be left out, but
   * textTraditional must be given in any case.
   */
  2080: { text: Text; repeatCount: number; eventId: number; eventType: number; tableId: number; replacements?: readonly Text[]; textTraditional: Text }
  2081: { code: number; itemId?: number }
  2082: { code: number; itemId?: number }
  2084: { code: number; itemId?: number }
  2085: { code: number; itemId?: number }
  2087: { code: number }
  2088: { code: number }
  2091: { code: number; heroId?: number }
  2092: { code: number }
  2140: { itemId: number; num: number }
  2160: { itemId: number; num: number }
  2180: { itemId: number; num: number }
  2340: Empty
  2341: { code: number; rowId?: number; kind?: number; itemId?: number; amount?: number }
  /**
   * Has no code of its own; each row tells what became of one reward, with the id and number it
   * was converted to.
   */
  2343: { rewards: readonly { rowId: number; kind: number; converted: number; toId: number; toNumber: number }[] }
  2345: { seasons: readonly { sid: number; crazyRank: number; crazyLevel: number; adventureRank: number; adventureLevel: number; starRank: number; starLevel: number; looked: number }[]; seasonEnd: number }
  2346: { fought: number; needed: number }
  2347: { code: number; stars?: number }
  2348: { maxCup: number; claimed: readonly { rowId: number; claims: number }[]; privilegeClaimed: readonly { rowId: number; claims: number }[]; levelCups: number; levelNeed: number; levelId: number; price: Text }
  2349: { active: number }
  2350: { code: number }
  2351: { invited: readonly { uid: number; headUrl: Text }[]; rewards: readonly { rewardId: number; state: number }[] }
  2352: { state: number }
  2353: { uid: number; headUrl: Text }
  2360: { levels: readonly { level: number; need: number }[] }
  2361: { effects: readonly { type: number; level: number; buff1: Text; buff2: Text; buff3: Text; buff4: Text; buff5: Text }[] }
  2362: Empty
  2380: { rewards: readonly { rewardId: number; amount: Text; itemId: Text; state: number }[] }
  2381: { state: number; rewardId: number }
  2382: { rewards: readonly { rewardId: number; amount: Text; itemId: Text; state: number }[] }
  2383: { state: number; rewardId: number }
  /**
   * Heroes and skins are separate lists, joined by heroId. Their order need not agree as far as
   * the type goes, so the skin has to be looked up by id and not by index.
   */
  2400: { state: number; mode?: number; players?: readonly { uid: number; nickName: Text; headUrl: Text; stars: number; headFrame: number; towerSkin: number; heroes: readonly { heroId: number; position: number }[]; skins: readonly { heroId: number; skin: Text }[] }[] }
  2410: { notice: Text }
  2430: Empty
  2500: { tasks: readonly { taskId: number; state: number; progress: number; max: number; refreshed: number }[] }
  2510: { state: number; taskId?: number; rate?: number }
  2520: { code: number; level?: number; count?: number }
  2540: { code: number }
  2700: Empty
  /**
   * isGet and isRead are numbers used as flags, and the mail comes with its whole content in the
   * page.
   */
  2710: { page: number; mails: readonly { mailId: Text; title: Text; des: Text; content: Text; time: Text; isGet: number; isRead: number }[] }
  2711: { pages: number }
  2720: Empty
  2730: { code: number; number?: number }
  2740: { unread: number }
  2741: { code: number; mailId?: Text }
  2742: { code: number; mails?: readonly Text[] }
  2743: { code: number; mails?: readonly Text[] }
  2800: { code: number; heroId?: number; slot?: number; cardId?: number }
  2810: { code: number; heroId?: number; cardId?: number }
  2811: { code: number; heroId?: number; deck?: number; cards?: readonly { slot: number; cardId: number }[] }
  2820: { heroId: number; cards: readonly { cardId: number; slot: number }[] }
  2821: { heroId: number; cards: readonly number[] }
  2822: { cards: readonly number[] }
  2826: { code: number; heroId?: number; cardId?: number }
  2827: { code: number; heroId?: number; cardId?: number }
  /**
   * The heroes lack the runeId that 2829 requires. A lineup typed for 2829 therefore fits here,
   * but not the other way round.
   */
  2828: { code: number; uid?: number; deck?: number; heroes?: readonly { heroId: number; position: number; skin: Text; cards: readonly { cardId: number; slot: number }[] }[] }
  2829: { code: number; deck?: number; heroes?: readonly { heroId: number; position: number; skin: Text; runeId: Text; cards: readonly { cardId: number; slot: number }[] }[] }
  2834: { opened: number }
  2835: { code: number; cost?: Text }
  2836: { code: number; deck?: number; name?: Text }
  2837: { uid: number; isPublic: number }
  2838: { code: number; deckIndex?: number }
  2839: { page: number; decks: readonly { uid: number; deck: number; author: Text; hot: number }[] }
  2840: { code: number; deckIndex?: number }
  2841: { code: number }
  2842: { code: number; prop?: number }
  2843: { code: number; prop?: number }
  2844: { used1: number; used2: number; used3: number; used4: number }
  2845: { code: number; heroId?: number; price?: Text }
  2846: { deckIndex: number; state: number; popularity: number }
  2847: { props: readonly number[] }
  2848: { lineups: readonly { name: Text; name2: Text; time: number; heroes: readonly number[] }[] }
  2849: { lineups: readonly { name: Text; name2: Text; time: number; heroes: readonly number[] }[] }
  2850: { names: readonly Text[] }
  2851: { heroes: readonly number[] }
  2950: { heroId: number; deck: number; skin: Text; openedSkins: readonly Text[] }
  2951: { code: number; heroId?: number; skin?: Text }
  2952: { code: number; heroId?: number; skin?: Text; deck?: number }
  /**
   * No code here, so a refusal cannot be told by this message in the usual way; the names are the
   * tail that may be left out.
   */
  3001: { opponent: number; nickName?: Text; headUrl?: Text }
  3002: { code: number }
  3003: Empty
  3005: { code: number; state?: number }
  3100: { code: number; mode?: number; guide?: number }
  3110: { code: number; mode?: number }
  3120: { code: number }
  3130: { code: number; uid?: number }
  3140: Empty
  3150: { code: number; uid?: number }
  3160: { code: number }
  3170: { uid: number; count: number }
  /**
   * The tail ends with nextUid and nextCount, a pair that 3172 does not have although both take
   * the same request.
   */
  3171: { code: number; uid?: number; heroes?: readonly number[]; nextUid?: number; nextCount?: number }
  3172: { code: number; uid?: number; heroes?: readonly number[] }
  /**
   * Players carry ready and progress on top of what 2400 tells of them, so entries made for 2400
   * do not fit here without these two.
   */
  3200: { roomId: number; mode: number; status: number; guide: number; players: readonly { uid: number; nickName: Text; headUrl: Text; stars: number; headFrame: number; towerSkin: number; ready: number; progress: number; heroes: readonly { heroId: number; position: number }[]; skins: readonly { heroId: number; skin: Text }[] }[] }
  /**
   * Even a refusal has to bring guideStep, since it stands before the optional tail. The last
   * three fields, from attempts on, are what 3501 does not have.
   */
  3500: { code: number; guideStep: Text; offers?: readonly number[]; chosen?: readonly { heroId: number; cards: readonly { cardId: number; position: number }[] }[]; cardHeroId?: number; cardOffers?: readonly number[]; losses?: number; wins?: number; videos?: number; attempts?: number; refillTime?: Text; extraAttempts?: number }
  3501: { code: number; guideStep: Text; offers?: readonly number[]; chosen?: readonly { heroId: number; cards: readonly { cardId: number; position: number }[] }[]; cardHeroId?: number; cardOffers?: readonly number[]; losses?: number; wins?: number; videos?: number }
  3510: { code: number }
  3520: { heroes: readonly number[] }
  3530: Empty
  3540: { code: number }
  3550: { code: number }
  3560: { code: number }
  3570: { code: number }
  3581: { percent: number }
  3582: { code: number }
  3584: { code: number }
  3585: { code: number; heroId?: number; cards?: readonly number[] }
  3586: { code: number; heroId?: number; cardId?: number }
  3587: { code: number }
  /**
   * Sent after the new record, and just when cards were dealt; an empty deal sends nothing.
   */
  4001: { mode: number; cards: readonly Text[] }
  4002: { mode: number }
  /**
   * A refusal is mode and code alone, as { mode, code: -5 } for too little energy. The uid tells
   * whose card it was, because the other player's uses arrive under this id too.
   */
  4003: { mode: number; code: number; type?: number; cardId?: Text; uid?: number }
  4006: { ownThunder: number; ownEarth: number; ownWater: number; ownFire: number; enemyThunder: number; enemyEarth: number; enemyWater: number; enemyFire: number }
  4007: { ownSoul: number; enemySoul: number }
  /**
   * Own and enemy are seen from the receiver: the same round gives both players the same six
   * numbers with the halves exchanged. The names must match those of towersOf, which 4013 needs as
   * well.
   */
  4008: { mode: number; ownSmall1: number; ownSmall2: number; ownBig: number; enemySmall1: number; enemySmall2: number; enemyBig: number }
  /**
   * Tells how many cards the other player has drawn, not which ones, so his hand stays hidden.
   */
  4009: { mode: number; cards: number }
  /**
   * The last field, mvp, is required although it follows a long optional tail, so even the
   * shortest result has to contain it.
   */
  4010: { mode: number; winnerUid: number; starsWon?: number; starsLost?: number; gold?: Text; cups?: Text; videoStarBonus?: number; videoStarCount?: number; crit?: number; winStreak?: number; winBox?: number; loseBox?: number; protection?: number; money?: number; equipId?: number; runeId?: Text; eventType?: number; refreshCost?: number; levelUp?: number; extraDraws?: number; cardDeletions?: number; extraCurrency?: number; cards?: readonly number[]; newExp?: number; mvp: number }
  4011: { code: number; cups?: number }
  4012: { code: number }
  /**
   * The record is JSON that has been compressed with lz-string in its form for URIs; a reader has
   * to decompress it before parsing, as the test does.
   */
  4013: { mode: number; fightRecord: Text; ownSmall1: number; ownSmall2: number; ownBig: number; enemySmall1: number; enemySmall2: number; enemyBig: number }
  4014: { mode: number }
  4015: Empty
  4016: { code: number }
  /**
   * Refuses with 0 and not with a negative number, so a check for code < 0 would take a refused
   * lineup for a success. When it succeeds, the answer repeats the uid and the new places.
   */
  4019: { mode: number; code: number; uid?: number; heroes?: readonly { heroId: number; position: number }[] }
  4020: { mode: number; code: number; uid?: number; chatId?: Text }
  4021: { mode: number; uid: number }
  4023: { uid: number }
  4024: { mode: number; operationMs: number; chooseCards: number }
  /**
   * Brings the complete hand after the exchange, not just the new cards.
   */
  4025: { mode: number; code: number; cards?: readonly number[] }
  4030: Empty
  /**
   * Gathers what other messages tell piece by piece, so that a client can pick up a running match.
   * Names and types differ from theirs: supplies have supplyId where 4308 has itemId, and the
   * heaps are unknown where 4114 has lists of numbers. Values cannot be copied across without
   * renaming.
   */
  4050: { mode: number; state: number; phase?: number; round?: number; opponentUid?: number; ownTimeMs?: number; enemyTimeMs?: number; supplies?: readonly { supplyId: Text; supplyType: Text; price: number; bought: number }[]; supplyMoney?: number; ownTowerAttack?: number; ownSmall1?: number; ownSmall2?: number; ownBig?: number; enemyTowerAttack?: number; enemySmall1?: number; enemySmall2?: number; enemyBig?: number; used?: readonly { usedCardId: number; usedByUid: number; usedType: number; usedRound: number }[]; own?: unknown; opponent?: unknown; room?: unknown; hand?: readonly number[]; enemyHandCount?: number; drawHeap?: unknown; discardHeap?: unknown; removedHeap?: unknown; ownFinished?: number; enemyFinished?: number; ownChoiceDone?: number; enemyChoiceDone?: number; choiceOpen?: number; ownBase?: unknown; ownBlessDemon?: unknown; ownEquip?: unknown; ownHeroExtra?: unknown; enemyBase?: unknown; enemyBlessDemon?: unknown; enemyEquip?: unknown; enemyHeroExtra?: unknown; fightRecord?: unknown; playedMs?: number; refreshCost?: number; refreshesLeft?: number; supplyRefreshesLeft?: number; chapterIndex?: number; isGuide?: number; roomId?: number; status?: number; tutorial?: number; players?: readonly { uid: number; nickname: Text; headUrl: Text; stars: number; headIndex: number; towerIndex: number; ready: number; loadProgress: number }[]; playerA?: number; heroesA?: readonly number[]; playerB?: number; heroesB?: readonly number[]; turnUid?: number; heroesToPick?: number; turnStartMs?: number }
  /**
   * One message for each lost card, sent to both players: two lost cards make two messages with
   * the uid of the side that lost them.
   */
  4109: { mode: number; uid: number; cardId: number }
  /**
   * Holds the receiver's own piles and no others. It has to arrive before 4306, because the record
   * may ask for a choice from them.
   */
  4114: { mode: number; drawn: readonly number[]; discarded: readonly number[]; removed: readonly number[] }
  4118: { mode: number; uid: number }
  4300: { mode: number; uid: number; buffUuid: number }
  4302: { mode: number; uid: number; buff: unknown }
  /**
   * The cards are the whole new hand, and cost is what was really paid, 0 for a player who gets
   * the deal free of charge.
   */
  4303: { mode: number; code: number; cards?: readonly number[]; cost?: number }
  /**
   * Filled by roomRecord with the number of the round and the flag for the last fight.
   */
  4305: { mode: number; room: unknown }
  /**
   * Own and opponent are exchanged between the two receivers, but triggerUid is the same for both:
   * the side whose action caused the change.
   */
  4306: { mode: number; own: unknown; opponent: unknown; triggerUid: number }
  4307: { mode: number; uid: number; field: Text; value: unknown }
  /**
   * Sent to a player just when something is on offer, so silence does not mean that his money is
   * unchanged.
   */
  4308: { mode: number; supplies: readonly { itemId: Text; type: Text; price: number }[]; money: number; refreshLeft: number }
  /**
   * The tests show three refusals: -4 without enough silver, -7 for goods already bought, and -11
   * when the hero or the rune does not suit.
   */
  4309: { mode: number; code: number; index?: number; heroA?: number; heroB?: number; runeId?: Text }
  4310: { equips: readonly Text[]; uid: number }
  4312: { code: number; equipId?: Text }
  4313: { mode: number; code: number; supplies?: readonly { itemId: Text; type: Text; price: number }[] }
  4314: { mode: number; code: number; uid?: number; equipId?: Text }
  4315: { mode: number; uid: number; lowerExpHeroId: number; higherExpHeroId: number }
  /**
   * For the choices from 4316 to 4321 the tests expect -3 for a card that is not on offer and -4
   * when no choice is open any more.
   */
  4316: { mode: number; code: number; cards?: readonly number[] }
  4317: { mode: number }
  4318: { mode: number; code: number; cardId?: number }
  4319: { mode: number; code: number; cardId?: number }
  4320: { mode: number; code: number; cardId?: number }
  4321: { mode: number; code: number; cards?: readonly number[] }
  /**
   * A count and not a list, like 4323: it tells how many cards the player has to choose, and a
   * count of 0 is not sent.
   */
  4322: { mode: number; cards: number }
  4323: { mode: number; cards: number }
  4324: { mode: number }
  /**
   * The eight values come from lastBonds, four for each side and seen from the receiver. As
   * unknown they accept anything, so the compiler does not notice two of them exchanged.
   */
  4325: { mode: number; ownBase: unknown; ownBlessDemon: unknown; ownEquip: unknown; ownHeroExtra: unknown; enemyBase: unknown; enemyBlessDemon: unknown; enemyEquip: unknown; enemyHeroExtra: unknown }
  /**
   * Answers with -1 while the opening hand is still being chosen, since there is no turn to end
   * yet.
   */
  4326: { mode: number; code: number }
  4327: { code: number }
  4328: Empty
  4329: { mode: number }
  4330: { mode: number; uid: number }
  5000: { fightRecord: Text }
  5001: { challengerReward: Text; supporterReward: Text; eventId: number }
  5002: { supporters: number; result: number; challengerReward?: Text; supporterReward?: Text; successEventId?: number; videoAgain?: number; failEventId?: number }
  5003: { code: number }
  5004: { likes: number; likesLeft: number }
  5005: { news: readonly { uid: number; ebId: number; eType: number; eId: number; time: Text; ing: number; args: readonly Text[] }[]; page: number }
  5006: { code: number; eventId?: number }
  5007: { code: number; challengerReward?: Text; supporterReward?: Text; supporters?: number }
  5008: { code: number; eventId: number; challengerReward?: Text; supporterReward?: Text; supporters?: number }
  5009: { kind: number }
  /**
   * Rows are those of 5005 with likes and liked added, so they fit there too, but not the reverse.
   */
  5010: { news: readonly { uid: number; ebId: number; eType: number; eId: number; time: Text; likes: number; ing: number; liked: number; args: readonly Text[] }[]; page: number }
  6001: { inUse: number; frames: readonly number[] }
  6002: { code: number; inUse?: number }
  6101: { code: number }
  /**
   * The end of the cooldown is text here but a number in 6605, so code shared between the two has
   * to convert it.
   */
  6102: { watched: number; needed: number; reward: Text; videosLeft: number; cooldownMs: number; cooldownEnd: Text; claimsLeft: number }
  6103: { code: number }
  6201: { inUse: number; skins: readonly number[] }
  6202: { code: number; inUse?: number }
  6301: { boxes: readonly { unlockEnd: number; position: number; type: number }[]; videoLeft: number }
  /**
   * The request names the place slot and this answer calls it position; 6305 keeps slot in both
   * directions.
   */
  6302: { code: number; position?: number; unlockEnd?: number }
  6303: { code: number; position?: number; rewards?: readonly { reward: Text; conversion: Text }[] }
  6304: { code: number; position?: number }
  6305: { code: number; slot?: number }
  6306: { code: number; position?: number; paid?: number }
  6401: { code: number }
  6501: { nameChanges: number }
  6502: { code: number }
  6503: { code: number }
  6601: { chapters: readonly { storyId: number; chapterId: number }[] }
  6602: { code: number }
  6603: { chapters: readonly { storyId: number; chapterId: number }[] }
  6604: { code: number }
  6605: { cooldownEnd: number }
  6606: { chapters: readonly { storyId: number; chapterId: number; clues: number }[] }
  6701: { freeLeft: number; watchedToday: number; seasonFree: number; permanentFree: number; tempEnd: number }
  6702: { gain: Text }
  6703: Empty
  6901: Empty
  7001: { uid: number; blocked: number }
  7002: { uid: number; blocked: number }
  7003: { uid: number; blocked: number }
  7004: { emotes: readonly number[]; owned: readonly number[] }
  7005: { code: number; emotes?: readonly number[] }
  7100: { blessings: readonly number[] }
  7101: { code: number; blessOrDemonId?: number }
  7200: { code: number; tickets?: number }
  7201: { claimsToday: number }
  7202: { code: number; blessOrDemonId?: number }
  7203: { code: number; cardId?: number }
  7204: { code: number; runeId?: Text }
  /**
   * Worn has one entry for each piece, so a hero with two pieces appears twice. The bag gives each
   * place explicitly and may have gaps, such as places 5 and 1 with nothing between.
   */
  7301: { code: number; mode?: number; worn?: readonly { heroId: number; equipId: number }[]; bag?: readonly { bagPos: number; equipId: number }[] }
  /**
   * Mode belongs to the optional tail here, so a refusal is { code: -1 } alone, unlike in 4019,
   * where mode is required.
   */
  7302: { code: number; mode?: number; heroId?: number; bagPos?: number; equipId?: number; replacedEquipId?: number }
  /**
   * Each piece comes with the place it went to, whereas the equips of 7304 are bare ids.
   */
  7303: { code: number; mode?: number; heroId?: number; bagPos?: number; equips?: readonly { equipId: number; toPos: number }[] }
  7304: { code: number; mode?: number; heroId?: number; bagPos?: number; equips?: readonly number[] }
  7306: { code: number; mode?: number; bagPos?: number }
  7307: { code: number; mode?: number; equipId?: number; bagPos?: number }
  7308: { code: number; way?: number; mode?: number; heroId?: number; bagPos?: number; target?: number; newEquipId?: number }
  7310: { code: number; mode?: number; worn?: readonly { heroId: number; equipId: number }[] }
  7311: { code: number; mode?: number; worn?: readonly { heroId: number; equipId: number }[] }
  7312: { code: number; mode?: number; fromPos?: number; toPos?: number }
  7313: { uid: number; mode: number; heroId: number; equips: readonly number[] }
  7315: { code: number; mode?: number; bagPos?: number; coins?: number }
  7316: { code: number; mode?: number; heroId?: number; equipId?: number; bagPos?: number }
  7318: { code: number; mode?: number; bagPos?: number; runeId?: Text }
  /**
   * Gives a level for each rune, for instance 208011 with level 2 after it has been raised once;
   * 7404 lists ids without levels.
   */
  7402: { uid: number; runes: readonly { runeId: Text; level: number }[]; heroId: number; mode: number }
  7403: { code: number; heroId?: number; runeId?: Text }
  7404: { code: number; uid?: number; heroId?: number; deck?: number; runes?: readonly Text[] }
  7405: { code: number; heroId?: number; runeId?: Text; deck?: number }
  7406: { runes: readonly Text[] }
  7407: { uid: number; heroId: number }
  7501: { code: number; day?: number }
  7502: { today: number; watched: number; day1: number; day2: number; day3: number }
  7503: { pack1: number; pack2: number; pack3: number }
  7504: { code: number; pack?: number }
  7600: { code: number; itemId?: number }
  7700: { code: number; transactionId?: Text; productId?: Text }
  7701: { code: number; productId?: number; purchaseToken?: Text }
  7900: { pvp: number; pve: number; pvpExplain: number; crazyExplain: number; adventureExplain: number }
  7950: { wins: number }
  8001: { crystals: number }
  8002: { unlocked: number }
  8003: { code: number }
  /**
   * All five amounts are required here and appear under the same names, but optional, in 1001.
   */
  10001: { gold: Text; dust: Text; medals: Text; tickets: Text; glory: Text }
  /**
   * Just the code is certain. Whoever reads the state of the adventure from it has to handle each
   * other field as possibly undefined.
   */
  20001: { code: number; status?: number; alive?: number; heroes?: readonly number[]; chapter?: number; eventsLeft?: number; trainings?: readonly number[]; blessings?: readonly number[]; demons?: readonly number[]; cards?: readonly number[]; canSettle?: number; claimed?: number; coins?: number; guide?: number; exp?: number; stage?: number; type?: number; eventsAll?: number; needSelectRune?: number; runes?: readonly Text[]; extraPrice?: number; refreshes?: number; strategyId?: Text; levelId?: number }
  20002: { code: number }
  20003: { code: number; heroes?: readonly number[] }
  20004: { code: number; heroes?: readonly number[] }
  20005: { events: readonly { position: number; eventId: Text; type: number; info: unknown }[]; gate: number }
  /**
   * A single event of the same shape as the entries in 20005 and 20010, so one function can read
   * all three. The info is unknown and has to be narrowed, presumably with the type beside it.
   */
  20006: { position: number; eventId: Text; type: number; info: unknown }
  20007: { code: number; eventId?: Text }
  20008: { code: number; result?: unknown }
  20009: { code: number }
  20010: { chapter: number; eventsLeft: number; eventsAll: number; events: readonly { position: number; eventId: Text; type: number; info: unknown }[] }
  20011: { code: number; boxGiven?: number; rewardId?: number; cupRate?: number; firstClear?: number; stars?: number; worldFirst?: number; guide?: number; cups?: number; boxRate?: number; gold?: number; recordId?: Text }
  20012: { code: number; taken?: readonly number[] }
  20013: { code: number; ownClear?: number; worldFirst?: Text }
  20014: { queriesLeft: number; videoAdds: number }
  20015: { code: number }
  /**
   * These records have no uid, author, hot or sign; the ones in 20049 and 20051 add them, so a
   * reader for those cannot take a record from here.
   */
  20016: { records: readonly { recordId: Text; heroes: readonly number[]; cards: readonly number[]; blessings: readonly number[]; demons: readonly number[]; time: number; oldDifficulty: number; equips: readonly { heroId: number; equipId: number }[]; runes: readonly { heroId: number; runeId: Text; runeLevel: number }[]; levelId: number }[] }
  20017: { code: number; boxesDue?: number; boxesGiven?: number; guide?: number; cups?: number; starsDue?: number; starsLost?: number; gold?: number }
  20018: { silver: number }
  20019: { code: number; chapter?: number; eventsLeft?: number; eventsAll?: number }
  20020: { code: number; alive?: number }
  20021: { code: number; trainings?: readonly number[]; blessings?: readonly number[]; demons?: readonly number[] }
  20022: { difficulty: number }
  20023: { code: number; equipId?: number; cost?: number }
  20024: { code: number; eventId?: Text; info?: unknown }
  20025: { difficulty: number; clears: number }
  20026: { code: number; own?: number; worldFirst?: Text; index?: number }
  20028: { code: number }
  20029: { code: number; cards?: readonly number[]; cost?: number }
  20032: { stage: number; type: number }
  /**
   * Stage comes before type here and after it in 20035; the fields go by name, so the types treat
   * both alike.
   */
  20034: { code: number; stage?: number; type?: number; lineup?: Text; bought?: Text; boxRate?: number }
  20035: { code: number; type?: number; stage?: number }
  20036: { stages: readonly number[]; type: number }
  20037: { code: number; type?: number; lineup?: Text; start?: number }
  20038: { code: number; prop?: number }
  20039: { code: number; prop?: number }
  20040: { code: number; lineup?: Text; cost?: Text }
  20041: { code: number }
  20042: { code: number; runes?: readonly Text[] }
  20043: { code: number; runes?: readonly Text[]; cost?: number }
  20044: { amount: number }
  20045: { code: number; eventId?: Text; enemyLineup?: Text }
  /**
   * Has the same shape as 20047, so the compiler will not notice if the two ids are exchanged.
   */
  20046: { code: number; stage?: number; type?: number; heroes?: readonly number[] }
  20047: { code: number; stage?: number; type?: number; heroes?: readonly number[] }
  20048: { code: number; recordId?: Text }
  20049: { records: readonly { recordId: Text; uid: number; author: Text; heroes: readonly number[]; cards: readonly number[]; blessings: readonly number[]; demons: readonly number[]; time: number; oldDifficulty: number; equips: readonly { heroId: number; equipId: number }[]; runes: readonly { heroId: number; runeId: Text; runeLevel: number }[]; hot: number; sign: number; levelId: number }[] }
  20050: { code: number; recordId?: Text }
  20051: { page: number; records: readonly { recordId: Text; uid: number; author: Text; heroes: readonly number[]; cards: readonly number[]; blessings: readonly number[]; demons: readonly number[]; time: number; oldDifficulty: number; equips: readonly { heroId: number; equipId: number }[]; runes: readonly { heroId: number; runeId: Text; runeLevel: number }[]; hot: number; sign: number; levelId: number }[] }
  20052: { code: number; recordId?: Text }
  20053: { code: number }
  20054: { used1: number; used2: number; used3: number; used4: number; used5: number }
  /**
   * The fields of one record from 20049, laid out flat behind the code instead of in a list. Being
   * optional here, they have to be checked before the result can pass as such a record.
   */
  20055: { code: number; recordId?: Text; uid?: number; author?: Text; heroes?: readonly number[]; cards?: readonly number[]; blessings?: readonly number[]; demons?: readonly number[]; time?: number; oldDifficulty?: number; equips?: readonly { heroId: number; equipId: number }[]; runes?: readonly { heroId: number; runeId: Text; runeLevel: number }[]; hot?: number; sign?: number; levelId?: number }
  20056: { page: number; lineups: readonly { lineup: Text; hot: number }[] }
  20058: { code: number; cardId?: number }
  /**
   * Renames the cards from the request's point of view: offered and replacedCardId there,
   * gainedCardId and givenCardId here, both left out when the code stands alone.
   */
  20059: { code: number; gainedCardId?: number; givenCardId?: number }
  20060: { code: number }
}
