import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import { sharedSlipFragment, slipInfoFields } from '@/api/fragments/slip'
import type { Acknowledgement } from '@/api/types/common'
import type { BatchMakeBetRequest, PlaceBetAnswer } from '@/api/types/bets/placeBet'
import type { BatchedSlipInfo, BatchSlipInfoRequest, SharedSlip } from '@/api/types/bets/slip'
import type { BookedSlip, SaveBetSlipInput, SavedBetSlip, SavePlacedBetInput } from '@/api/types/bets/slipSharing'

/** Validates several slips at once: odds, limits, boosts and freebets for each. */
export const getBatchSlipInfo = defineQuery<BatchSlipInfoRequest, BatchedSlipInfo | null>({
  name: 'getBatchSlipInfo',
  path: 'betSlip.getBatchSlipInfo',
  input: 'BatchSlipInfoRequest!',
  select: 'slipEntries { ...SlipInfoFields } combiAvailable accumulatorBoostMinOddsStr',
  fragments: [slipInfoFields],
})

/** Places several bets at once and answers one result for each. */
export const makeBatchSlip = defineMutation<BatchMakeBetRequest, PlaceBetAnswer | null>({
  name: 'makeBatchSlip',
  path: 'betSlip.makeBatchSlip',
  input: 'BatchMakeBetRequest!',
  select: `
    duration
    results {
      accepted betId errorCode errorMessage readyForCashout
      slipInfo { ...SlipInfoFields }
      betTransfer {
        items {
          sportId marketId sportName leagueName marketName runnerName eventName regionName winStatus isBanker eventId
        }
      }
    }
  `,
  fragments: [slipInfoFields],
  sendOnce: false,
})

/** The result of the last placement, for when its own answer never came. */
export const getLastBetResult = defineQuery<NoInput, PlaceBetAnswer | null>({
  name: 'getLastBetResult',
  path: 'betSlip.getLastResult',
  input: 'EmptyQueryRequest',
  select: `
    duration
    results {
      accepted betId errorCode errorMessage readyForCashout
      slipInfo { ...SlipInfoFields }
      betTransfer {
        items {
          sportId marketId sportName leagueName marketName runnerName eventName regionName winStatus isBanker eventId
        }
      }
    }
  `,
  fragments: [slipInfoFields],
})

/** Saves the slip under a booking code, for sharing. */
export const doSaveBetSlip = defineMutation<SaveBetSlipInput, SavedBetSlip | null>({
  name: 'doSaveBetSlip',
  path: 'betSlip.saveBetSlip',
  input: 'BetSlipSaveRequest!',
  select: 'bookingCode sharedLink imgSrc',
  sendOnce: false,
})

/** Saves the selections of a placed bet under a booking code. */
export const doSaveBetSlipByBetId = defineMutation<SavePlacedBetInput, SavedBetSlip | null>({
  name: 'doSaveBetSlipByBetId',
  path: 'betSlip.saveBetSlipByBet',
  input: 'BetSlipSaveByBetRequest!',
  select: 'bookingCode sharedLink imgSrc',
  sendOnce: false,
})

/** The slip that a booking code stands for. */
export const getBetSlip = defineQuery<{ bookingCode: string }, BookedSlip | null>({
  name: 'getBetSlip',
  path: 'betSlip.getBetSlip',
  input: 'BetSlipRequest!',
  select: '...SharedSlip comboDaySettingId',
  fragments: [sharedSlipFragment],
})

/** The slip that the customer filled and left unplaced. */
export const getForgottenBetSlip = defineQuery<EmptyInput, SharedSlip | null>({
  name: 'getForgottenBetSlip',
  path: 'betSlip.getForgottenBetSlip',
  input: 'EmptyQueryRequest!',
  select: '...SharedSlip',
  fragments: [sharedSlipFragment],
})

/** Discards the slip that was left unplaced. */
export const deleteForgottenBetSlip = defineMutation<EmptyInput, Acknowledgement>({
  name: 'deleteForgottenBetSlip',
  path: 'betSlip.deleteForgottenBetSlip',
  input: 'EmptyQueryRequest!',
  select: 'result',
  sendOnce: false,
})
