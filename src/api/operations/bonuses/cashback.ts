import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'

/** The customer's cashback campaign, its rounds and its wagering. */
export const getCashback = defineQuery<NoInput, unknown>({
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
export const doConfirmCashback = defineMutation<NoInput, unknown>({
  name: 'doConfirmCashback',
  path: 'cashback.confirmCashback',
  select: 'result',
})

/** Turns the cashback down. */
export const doRefuseCashback = defineMutation<NoInput, unknown>({
  name: 'doRefuseCashback',
  path: 'cashback.refuseCashback',
  select: 'result',
})
