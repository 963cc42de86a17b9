import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { CashbackResult } from '@/api/types/bonuses/cashback'
import type { Acknowledgement } from '@/api/types/common'

/** The customer's cashback campaign, its rounds and its wagering. */
export const getCashback = defineQuery<NoInput, CashbackResult>({
  name: 'getCashback',
  path: 'cashback.getCashback',
  select: `
    cashback {
      campaignStartDate campaignEndDate actualRoundEndDate actualRoundStartDate
      confirmation { confirmationState confirmedAt canceled_at declineReason }
      rounds { roundStartDate roundEndDate cashbackAmount }
      currency actionUrl categoryId suspended bonusAutoTransferEnabled
      wagerProgress { bonusId currentAmount requiredAmount }
      refuseAvailable
    }
  `,
})

/** Accepts the cashback offer. */
export const doConfirmCashback = defineMutation<NoInput, Acknowledgement>({
  name: 'doConfirmCashback',
  path: 'cashback.confirmCashback',
  select: 'result',
  sendOnce: true,
})

/** Turns the cashback down. */
export const doRefuseCashback = defineMutation<NoInput, Acknowledgement>({
  name: 'doRefuseCashback',
  path: 'cashback.refuseCashback',
  select: 'result',
  sendOnce: true,
})
