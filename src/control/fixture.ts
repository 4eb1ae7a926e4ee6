/*
 * Builds made-up arguments with which an operation or view can be called by its name alone. A name
 * is first matched against the adventure events, then against a table of fixed samples. Everything
 * is built anew at each call from what Data holds at that moment, so cards and user must be in
 * place beforehand.
 */
import { Data } from '../data/Data'
import { sceneLayer } from '../framework/sceneLayer'

/** A hero of the lineup. */
const HERO = 120701

/** The event of the adventure that opens each panel, with its type and contents. */
const eventOf = (card: unknown): Record<string, [type: number, info: object]> => ({
  AdventureEventBox: [4, { talentCardArray: [card] }],
  AdventureEventLuckBox: [21, { cardOrRuneArray: [card], changeNum: 1 }],
  AdventureEquipMall: [17, { equipIDArray: [10001], hasBuyNum: 0 }],
  AdventureWiseMall: [19, { talentCardArray: [card], hasBuyNum: 0 }],
  AdventureWarriorMall: [20, { runeArray: ['101011'], hasBuyNum: 0 }],
  AdventureTrain: [11, { train: [{ trainID: 1, hasTrainNum: 0 }], freeTrainNum: 1 }],
  AdventureExchange: [14, { surplusExchangeNum: 2 }],
  AdventureDiscard: [10, { hasDeleteCardNum: 0 }],
  AdventureChoiceBless: [8, { itemList: [{ blessOrDemonID: 71001 }] }],
  AdventureChoiceDemonBless: [12, { itemList: [{ blessOrDemonID: 72001 }] }],
})

/** Arguments for the operations and views that need some. */
export function sample(name: string): unknown[] {
  // The first listed card serves wherever one is needed. If there is none, `card?.cid` yields
  // undefined instead of throwing.
  const card = Data.cardDataArr[Data.cardlist[0]]
  const prompt = [{ list: [card?.cid], number: 1 }]
  const menu = [HERO, { x: 500, y: 900 }]
  const result = [{ winner: Data.user.uid }]
  const thing = [{ id: 100301, num: 2 }]
  const deck = [{ uid: Data.user.uid, index: 1 }]
  const record = [{ list: [{ id: 110601, position: 1, talentArr: [card?.cid] }], blessArr: [71001], demonArr: [] }]
  // Operation and view share one entry: 'AdventureDiscard' and 'AdventureDiscardPanel' both find
  // type 10. Any name without an event leaves `type` undefined and goes on to the table.
  const [type, info] = eventOf(card?.cid)[name.replace('Panel', '')] ?? []
  if (type) return [{ id: 'event', type, info }]
  // Keys are view names or operation names without their verb. Where the two differ, both need an
  // entry, as `BagSell` and `BagSellPanel` do.
  const samples: Record<string, unknown[]> = {
    AdventureCrossRecordInfo: record,
    AdventureCrossRecordInfoPanel: record,
    SceneBack: [() => {}],
    AppSinglePrompt: ['text', 'button'],
    BagSellPanel: thing,
    BagUsePanel: thing,
    AdventureResult: [{ success: 1, reward: [{ id: 1, number: 5 }] }],
    CardOperationPanel: [card?.cid, 'DELETE'],
    EquipExplainPanel: ['pve'],
    ExchangeMenu: menu,
    FightAdventureResult: result,
    FingerPanel: [{ x: 500, y: 900 }],
    FightBountyResult: result,
    FightChoiceCardPanel: prompt,
    FightCommonResult: result,
    FightRankResult: result,
    FightTakeCardPanel: prompt,
    GetPropList: [[{ id: 1, number: 5 }]],
    GloryMallGoodsInfoPanel: [{ id: 107003 }],
    HeroInfoPanel: [{ id: 110601 }],
    LookTalentCardPanel: [card],
    NewHeroPanel: [110101],
    NewHerosPanel: [[110101], [0]],
    PropExplain: [[]],
    QueryHeroGroupPanel: deck,
    RankPanel: [3],
    RoutePanel: [sceneLayer.container],
    SelectRuneMenu: menu,
    ShowTimePanel: [{ type: 'win' }],
    UnlockHeroSkinPanel: [{ id: 110201, skinIndex: '1' }],

    BagSell: thing,
    BagUse: thing,
    HeroGroup: deck,
    Rank: [3],
    TimePanel: [{ type: 'win' }],
    TalentInfoPanel: [card],
    SupplyExchangeMenu: menu,
    SupplySelectRuneMenu: menu,
  }
  // A name without an entry is called with no arguments.
  return samples[name] ?? []
}
