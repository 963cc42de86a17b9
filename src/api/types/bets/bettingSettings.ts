export interface BetSlipConfiguration {
  showSlipOnFirstAdded: boolean
  sameStakeForSingleByDefault: boolean
  useStandardBet: boolean
  /** None and 0 both mean that the customer has no standard stake. */
  standardBetAmount: number | null
}

export interface ShowMaxFastBetInput {
  showMax: boolean
}
