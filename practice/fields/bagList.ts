import type { Account } from '../account/account'

/** Everything in the bag, in the form of message 2050. */
export const bagList = ({ bag }: Account) => ({ items: [...bag].map(([itemId, num]) => ({ itemId, num })) })
