import type { Account } from '../account/account'

/** All that lies in the bag, as the client is told. */
export const bagList = ({ bag }: Account) => ({ items: [...bag].map(([itemId, num]) => ({ itemId, num })) })
