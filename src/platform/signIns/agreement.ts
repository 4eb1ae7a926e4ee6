import { getLocal } from '../../framework/utils/storage'

export const AGREEMENT_KEY = 'vesk_rider_agreement'

/** Whether the player has accepted the user agreement and the privacy policy on this device. */
export const isAgreed = () => Boolean(getLocal(AGREEMENT_KEY))
