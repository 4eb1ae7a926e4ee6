/**
 * The card rules, shared by the client and whoever runs the card room: given both players' records and a card, they
 * work out what it costs and what it does. They change no record and know nothing of the rest of the client.
 */
import * as rules from './rules'

export * from './rules'

/** Publishes the rules to scripts of the page outside the client, except those that only a card room needs. */
if (typeof window !== 'undefined') {
  const {
    CardPlayerVO,
    crGetHeroMaxExp,
    cr_card_giveHeroAddAttribute_value,
    cr_adv_giveHeroAddAttribute_value,
    ...published
  } = rules
  Object.assign(window, published)
}
