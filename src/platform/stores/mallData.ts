import type { Id } from '../../data/ids'

export interface AppStoreItem {
  productId: string
  price: number
  formattedPrice: string
}

export interface GoogleItem {
  productId: string
  oneTimePurchaseOfferDetails: { formattedPrice: string; priceCurrencyCode: string }
}

/** What the phone's store has told. */
export const mallData = {
  /** Whether the store can sell: it has told its products, or on Android the connection stands. */
  inited: false,
  /** Android: the product that is bought as soon as earlier purchases are settled. */
  productId: '' as Id,
  /** Android: whether purchases of earlier runs were looked for. */
  hasLookedBack: false,
  iosItems: [] as AppStoreItem[],
  androidItems: [] as GoogleItem[],
}
