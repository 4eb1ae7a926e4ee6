import type { Picture, Point, Sprite } from '../engine'
import type { EventName } from './EventName'
import type { ScreenRect } from './utils/geometry'

/** Ids and amounts come as numbers or as their decimal texts. */
type Id = number | string

/** A counter runs from one amount to another. `isTrue`: the server has told the new amount itself. */
type Counting = [before: Id, after: Id, origin?: ScreenRect, isTrue?: boolean]

/**
 * What events carry. The compiler checks against it what is raised and what handlers take; an event without an entry
 * carries nothing. An event that carries a record of a higher room has its entry beside that record.
 */
export interface EventArgs {
  // Screens and files
  [EventName.LAYER_NO_MORE_ELEMENT]: [layer?: string]
  loadUtils_loadProgress: [share: number]

  // Resources and currencies; an amount that is missing or negative has not changed
  [EventName.UPDATE_RES]: [gold?: number, dust?: number, medal?: number]
  [EventName.UPDATE_GOLD_RES]: Counting
  [EventName.UPDATE_DUST_RES]: Counting
  [EventName.UPDATE_MEDAL_RES]: Counting
  [EventName.UPDATE_US_RES]: Counting
  [EventName.BUY_SHOP_PROP]: [item: number]
  [EventName.UPDATE_CUP_RES]: [cups: number]
  [EventName.UPDATE_RANK_STAR_RES]: [stars: number, mode: number]
  [EventName.UPDATE_RANK_SILVERSTAR_RES]: [stars: number]
  [EventName.UPDATE_MAD]: [free: number, watched: number]
  [EventName.BAG_SELL]: [itemId: number, count: number]
  [EventName.GET_PROP_TO_BAG_EFFECT]: [
    view: Picture | Sprite,
    from: Point,
    aim?: 'bag' | 'card' | 'rune' | 'bless' | 'hero',
    stop?: Partial<Point>,
  ]
  [EventName.BAG_GET_PROP]: [loginReward: number]

  // Players and boards
  [EventName.UPDATE_USER_DATA]: [uid?: number]
  [EventName.GROW_STAR_RANK]: [place: number]
  [EventName.GROW_WIN_RANK]: [place: number]
  [EventName.GROW_ADVENTURE_RANK]: [place: number]
  [EventName.GROW_SILVERSTAR_RANK]: [place: number]
  [EventName.GROW_NB]: [place: number]
  /** Two answers share it: that to a task's reward gives its code, that to an invitation's the reward's id. */
  [EventName.GET_TASK_REWARD]: [code: number]

  // Mails and headlines
  [EventName.GET_EMAIL_REWARD]: [number: number]
  [EventName.DELETE_EMAIL_MESSAGE]: [mail: string]
  [EventName.DELETE_MULTIPLE_EMAIL_MESSAGE]: [mails: string[]]
  [EventName.ONEKEY_GET_EMAIL]: [mails: string[]]
  [EventName.LAUD_EVENT]: [headline: number]

  // Heroes, cards, skins, runes and lineups
  [EventName.UPDATE_TALENT_CAN_USED]: [cards: Id[]]
  [EventName.USED_TALENT_CARD]: [heroId: number, position: number, card: number]
  [EventName.TAKEOFF_TALENT_CARD]: [heroId: number, position: number]
  [EventName.MAKE_TALENT_CARD]: [card: Id]
  [EventName.CHOICE_HERO_SKIN]: [skinIndex: string]
  [EventName.USE_HERO_SKIN_SUCCESS]: [heroId: number, skinIndex: string]
  [EventName.MAKE_RUNE]: [rune: string]
  [EventName.UPDATE_HERO_TAKE_RUNE]: [heroId: number, runes: string[]]
  [EventName.REPLACE_HERO_TAKE_RUNE]: [heroId: number, rune: string]
  [EventName.HERO_GROUP_BUY_PROP]: [index: number]
  [EventName.HERO_GROUP_SELL_PROP]: [index: number]

  // Hero pick
  [EventName.FIGHT_BP_UPDATE_SELF_LINEUP]: [heroes: number[]]
  [EventName.FIGHT_BP_UPDATE_ENEMY_LINEUP]: [heroes: number[]]
  [EventName.UPDATE_BP_HERO_POOL]: [tab?: number]
  [EventName.UPDATE_BP_STATUS]: [isNewTurn?: boolean]

  // Fight: phases, hands and card choice
  [EventName.GIVE_HAND_CARD]: [cards: Id[], isQuiet?: boolean]
  [EventName.SELF_OUT_CARD]: [card: Id]
  [EventName.SELF_DISCARD]: [card: Id]
  [EventName.ENEMY_OUT_CARD]: [card: Id]
  [EventName.UPDATE_ENEMY_HANDCARD_NUMBER]: [count: number]
  [EventName.FIGHT_PLAY_CARD_STATE]: [own: number, enemy: number]
  [EventName.PLAYER_DELETE_CARD]: [uid: Id, card: Id]
  [EventName.FIGHT_CHOICE_CARD]: [card?: Id]
  [EventName.FIGHT_CARD_CHOOSE]: [cards: Id[], seconds: number]
  [EventName.FIGHT_CARD_CHOOSE_END]: [cards?: Id[]]
  [EventName.FIGHT_CARD_CHOOSE_REFRESH]: [cards: Id[] | undefined, left: number]

  // Fight: energy, experience, buffs and bonds
  [EventName.PLAYER_POWER_CHANGE]: [uid: Id, energy: number, ceiling: number]
  [EventName.GROW_POWER_HANDLER]: [energy: number]
  [EventName.CARD_POWER_CHANGE]: [uid: number, energy: Id]
  [EventName.PLAYER_ATTR_CHANGE]: [uid: number]
  [EventName.PLAYER_TIME_CHANGE]: [uid: number, seconds: Id]
  [EventName.PLAYER_SUB_TIME]: [uid: Id, count: number]
  [EventName.GROW_EXP_HANDLER]: [heroId: Id, exp: number, giver?: Id]
  [EventName.REFRESH_FIGHT_SELF_HERO_LEVEL]: [isReconnected?: boolean]
  [EventName.REFRESH_FIGHT_ENEMY_HERO_LEVEL]: [isReconnected?: boolean]
  [EventName.REFRESH_FIGHT_SELF_HERO_FETTERS]: [isReconnected?: boolean]
  [EventName.REFRESH_SELF_TEAM_LEVEL]: [hasRisen?: boolean, heroId?: Id, point?: Point]
  [EventName.FIGHT_BUFF_VIEW]: [uid?: Id, count?: number]
  [EventName.UPDATE_CUSTOM_BUFF]: [hasChanged?: boolean]
  [EventName.ADD_LIGHT_ANIMATION]: [id: Id, point: Point]

  // Fight: replay and chat
  [EventName.SHOW_CHAT]: [id: number, uid: Id]

  // Fight: equipment and supplies
  [EventName.EQUIP_MOUSE_OVER_MYSELF_HERO]: [heroId: Id]
  [EventName.EQUIP_TRASH]: [item?: Id]
  [EventName.SHOW_COMPOSE_TIPS]: [item?: Id]
  [EventName.USE_HERO_EQUIP_SUCCESS]: [heroId: Id, item: Id]
  [EventName.BAG_COMPOSE_EQUIP_SUCCESS]: [place: number]
  [EventName.FIGHT_EQUIP_CHOOSE]: [count: number, items: string]
  [EventName.FIGHT_EQUIP_DECIDE_CHOOSE]: [items: string]
  [EventName.ADVENTURE_DRAG_FWYJ]: [item?: Id]
  common_drag_down: [kind: string]

  // Adventure: map
  [EventName.ADVENTURE_MAP_CROSS_BOX_UNLOCK]: [stage: number]
  /** `worldFirst` is -1 when the server does not tell it. */
  [EventName.UPDATE_ADVENTURE_GROUP_CROSS_INFO]: [own: number, worldFirst: string | -1]
  [EventName.ADVENTURE_POINT_BUY_PROP]: [index: number]
  [EventName.ADVENTURE_POINT_SELL_PROP]: [index: number]
  [EventName.ADVENTURE_HOT_LINEUP_SEARCH_RESULT]: [lineups: { originlist: string; hot: number }[], page: number]

  // Adventure: the run
  [EventName.ADVENTURE_DELETE_EVENT]: [eventId: string]
  [EventName.ADVENTURE_GET_BOX_CARD]: [cardOrRune: Id, eventId: string]
  [EventName.ADVENTURE_GET_TL_BOX_CARD]: [card: Id, eventId: string]
  /** 0 stands for all heroes. */
  [EventName.ADVENTURE_LOOK_HERO_CARD]: [heroId: number]
  [EventName.ADVENTURE_LOOK_HERO_RUNE]: [heroId: number]
  /** The new rewards and the price of the next refresh, or a result code alone. */
  [EventName.REFRESH_ADVENTURE_RESULT_LIST]: [rewards: { id: Id; number: number }[] | number, cost?: number]
  [EventName.REFRESH_ADVENTURE_LEVELUP]: [offer: { extraCards: number[]; cost: number }]
  [EventName.ADVENTURE_SELECT_RUNE_SUCCESS]: [runes: string[]]
  [EventName.REFRESH_ADVENTURE_PROP_TO_SELECT_RUNE]: [runes: string[], cost: number]
  [EventName.UPDATE_CRYSTAL_RES]: [isSpent?: boolean]

  // Tutorial
  enemy_ready: [isReady: boolean]
  rookie_fight_tips: [isHidden?: boolean]
}
