import { defineMutation } from '@/api/documents/defineOperation'
import type { BetSlipConfiguration, ShowMaxFastBetInput } from '@/api/types/bets/bettingSettings'
import type { Acknowledgement } from '@/api/types/common'
import type { PriceChangePolicies } from '@/api/types/customer/customerData'

/** Saves the customer's slip preferences. */
export const saveBetSlipConfiguration = defineMutation<BetSlipConfiguration, Acknowledgement | null>({
  name: 'saveBetSlipConfiguration',
  path: 'customer.slip.saveBetSlipConfiguration',
  input: 'SaveBetSlipConfigurationRequest!',
  select: 'result',
  sendOnce: false,
})

/** Saves the fast-bet stakes; the input is a bare list of whole numbers. */
export const doSaveFastBets = defineMutation<number[], Acknowledgement | null>({
  name: 'doSaveFastBets',
  path: 'customer.saveFastBets',
  input: '[Int!]!',
  argument: 'fastBets',
  select: 'result',
  sendOnce: false,
})

/** Saves whether the maximum stake is offered as a fast bet. */
export const doSaveShowMaxFastBet = defineMutation<ShowMaxFastBetInput, Acknowledgement | null>({
  name: 'doSaveShowMaxFastBet',
  path: 'customer.saveShowMaxFastBet',
  input: 'SaveShowMaxFastBetRequest!',
  select: 'result',
  sendOnce: false,
})

/** Saves which changes of the odds the customer accepts without being asked. */
export const doSavePriceChangePolicyV2 = defineMutation<PriceChangePolicies, Acknowledgement>({
  name: 'doSavePriceChangePolicyV2',
  path: 'customer.savePriceChangePolicyV2',
  input: 'PriceChangePolicyRequest!',
  select: 'result',
  sendOnce: false,
})
