import type { EgsStartGameData } from '@/api/types/casino/start'
import { ModalType } from '@/api/enums/casino'

export type LowBalanceOffer = NonNullable<EgsStartGameData['lowBalanceModal']>

export const isBonusCloseType = (type?: ModalType | null) =>
  type === ModalType.CLOSE_BONUS || type === ModalType.SINGLE_BONUS_WAGER_CLOSE

/** An emptied casino bonus is met with a countdown to its end. */
export function offersBonusClose(offer?: LowBalanceOffer | null): boolean {
  return offer?.walletType === 'CASINO' && isBonusCloseType(offer.modalType)
}
