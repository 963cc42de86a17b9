import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import { sharedSlipFragment, slipInfoFields } from '@/api/fragments/slip'

/** Validates several slips at once: odds, limits, boosts and freebets for each. */
export const getBatchSlipInfo = defineQuery<unknown, unknown>({
  name: 'getBatchSlipInfo',
  path: 'betSlip.getBatchSlipInfo',
  input: 'BatchSlipInfoRequest!',
  select: 'slipEntries { ...SlipInfoFields } combiAvailable accumulatorBoostMinOddsStr',
  fragments: [slipInfoFields],
})

/** Places several bets at once and answers one result for each. */
export const makeBatchSlip = defineMutation<unknown, unknown>({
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
})

/** The result of the last placement, for when its own answer never came. */
export const getLastBetResult = defineQuery<NoInput, unknown>({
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
export const doSaveBetSlip = defineMutation<unknown, unknown>({
  name: 'doSaveBetSlip',
  path: 'betSlip.saveBetSlip',
  input: 'BetSlipSaveRequest!',
  select: 'bookingCode sharedLink imgSrc',
})

/** Saves the selections of a placed bet under a booking code. */
export const doSaveBetSlipByBetId = defineMutation<unknown, unknown>({
  name: 'doSaveBetSlipByBetId',
  path: 'betSlip.saveBetSlipByBet',
  input: 'BetSlipSaveByBetRequest!',
  select: 'bookingCode sharedLink imgSrc',
})

/** The slip that a booking code stands for. */
export const getBetSlip = defineQuery<unknown, unknown>({
  name: 'getBetSlip',
  path: 'betSlip.getBetSlip',
  input: 'BetSlipRequest!',
  select: '...SharedSlip comboDaySettingId',
  fragments: [sharedSlipFragment],
})

/** The slip that the customer filled and left unplaced. */
export const getForgottenBetSlip = defineQuery<EmptyInput, unknown>({
  name: 'getForgottenBetSlip',
  path: 'betSlip.getForgottenBetSlip',
  input: 'EmptyQueryRequest!',
  select: '...SharedSlip',
  fragments: [sharedSlipFragment],
})

/** Discards the slip that was left unplaced. */
export const deleteForgottenBetSlip = defineMutation<EmptyInput, unknown>({
  name: 'deleteForgottenBetSlip',
  path: 'betSlip.deleteForgottenBetSlip',
  input: 'EmptyQueryRequest!',
  select: 'result',
})
