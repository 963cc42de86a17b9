/*
 * Stores a customer's betting preferences directly in the customer's data record.
 */
import type { BetSlipConfiguration, ShowMaxFastBetInput } from '@/api/types/bets/bettingSettings'
import type { Acknowledgement } from '@/api/types/common'
import { requireCustomer } from '@backend/accounts/customers'
import type { Call } from '@backend/core/sessions'

const OK = { result: 'OK' }

export const slipSettingsOperations = {
  saveBetSlipConfiguration(configuration: BetSlipConfiguration, call: Call): Acknowledgement {
    // The four fields are picked by name so that other keys in the request cannot end up in the
    // customer's data.
    const { showSlipOnFirstAdded, sameStakeForSingleByDefault, useStandardBet, standardBetAmount } = configuration
    const { data } = requireCustomer(call)
    Object.assign(data, { showSlipOnFirstAdded, sameStakeForSingleByDefault, useStandardBet, standardBetAmount })
    return OK
  },

  doSaveFastBets(values: number[], call: Call): Acknowledgement {
    const { fastBets } = requireCustomer(call).data
    const isAllowed = (value: number) =>
      !!fastBets && Number.isInteger(value) && value >= fastBets.minValue && value <= fastBets.maxValue
    // One bad value rejects the whole list and the old values stay. With limits of 1 and 100, [5,
    // 10.5] fails because 10.5 is not whole.
    if (!fastBets || !values.every(isAllowed)) return { result: 'ERROR' }
    fastBets.values = values
    return OK
  },

  doSaveShowMaxFastBet({ showMax }: ShowMaxFastBetInput, call: Call): Acknowledgement {
    const { fastBets } = requireCustomer(call).data
    // Without a fast bet record there is nothing to change, and the answer is still OK.
    if (fastBets) fastBets.showMax = showMax
    return OK
  },
}
