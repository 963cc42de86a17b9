/*
 * Gives the addresses of the prize and empty-box sounds.
 */
import { getStaticAddress } from '@/kernel/media/getStaticAddress'

export const lootboxPrizeSound = () => getStaticAddress('sounds/lb-prize.wav')

export const lootboxEmptySound = () => getStaticAddress('sounds/lb-empty.wav')
