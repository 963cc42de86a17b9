/*
 * Answers the client's bonus requests: listing wallets and offers, joining, collecting and
 * refusing. Most handlers begin with openAccount, which closes expired bonuses before anything is
 * read, so later steps work on current holdings. Changes of state go through lifeCycle.ts, while
 * bonusRecords.ts shapes the replies. Fixed answers may replace some listed records, but
 * collecting and refusing work on the held bonuses alone.
 */
import { BonusCloseReason } from '@/api/enums/accountEvents'
import { BonusCampaignType } from '@/api/enums/bonuses'
import type { BaseBonus, Bonus, CustomerBonus, DepositBonusOffer, FomoBonusResult } from '@/api/types/bonuses/bonuses'
import { sumAmounts } from '@/kernel/values/decimals'
import { describeConfig } from '@backend/accounts/customerConfig'
import { currentCustomer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { assertAllowed } from '@backend/core/checks'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import {
  describeRefusal,
  isRefusable,
  toCustomerBonus,
  toDepositOffers,
  toMatrixOption,
  toWallet,
} from './bonusRecords'
import { CAMPAIGNS, findByCode } from './campaigns'
import { findBonus, findWallet, isEmptied, isWallet, releasableOf, useBonuses } from './heldBonuses'
import { closeBonus, closeExpiredBonuses, joinCampaign, releaseBonus } from './lifeCycle'

/** Records that go out in place of the customer's own. No money stands behind them. */
export interface FixedAnswers {
  /**
   * A field that is set replaces the computed list entirely, even when it is an empty array,
   * because the handlers fall back with ??.
   */
  wallets?: (BaseBonus | Bonus)[]
  bonuses?: CustomerBonus[]
  depositOffers?: DepositBonusOffer[]
  fomoBonus?: FomoBonusResult['bonus']
}

export const useFixedAnswers = defineCustomerState((): FixedAnswers => ({}))

/**
 * The order matters: held is read after the expired bonuses have been closed, so callers do not
 * act on the list as it was before.
 */
function openAccount(call: Call) {
  const customer = requireCustomer(call)
  closeExpiredBonuses(call, customer)
  return { customer, held: useBonuses(customer).held, fixed: useFixedAnswers(customer) }
}

function requireBonus(call: Call, id: number) {
  const { customer, held } = openAccount(call)
  const bonus = held.find(({ bonusId }) => bonusId === id)
  if (!bonus) throw new OperationError('BONUS_NOT_FOUND', 'There is no such bonus.')
  return { customer, bonus }
}

/** Takes an offer that needs no more than a yes. A repeat grants nothing. */
export function confirmOffer(call: Call, campaignId: number): void {
  const { customer } = openAccount(call)
  // The campaign is sought among the bonuses that this customer holds, so an id from elsewhere
  // cannot be joined by confirming it.
  const campaign = findBonus(customer, campaignId)?.campaign
  if (campaign?.entry?.by === 'confirmation') {
    assertAllowed(call, 'offer', { customer })
    joinCampaign(call, customer, campaign)
  }
  // The joined set decides the outcome, not the result of joinCampaign. A repeated request for a
  // joined campaign therefore ends quietly instead of with an error.
  if (useBonuses(customer).joined.has(campaignId)) return
  throw new OperationError('PARTICIPATION_NOT_AVAILABLE', 'You cannot take part in this offer.')
}

export const bonusOperations = {
  getBonusWagers(_, call) {
    const { customer, held, fixed } = openAccount(call)
    const wallets = fixed.wallets ?? held.filter(isWallet).map((bonus) => toWallet(call, customer, bonus))
    // toWallet puts a bonusId on casino wallets but not on sports ones, so the presence of that
    // key tells the two types apart.
    return {
      bonuses: wallets.map((wallet) => ({ ...wallet, __typename: 'bonusId' in wallet ? 'Bonus' : 'SportBonus' })),
    }
  },

  getAvailableBonusesForTransfer(_, call) {
    const { customer, held } = openAccount(call)
    // Both totals come from the held bonuses, so fixed wallets shown by getBonusWagers do not add
    // to them.
    return {
      frozen: [],
      totalBonusAmount: sumAmounts(held.filter(isWallet).map(({ availableBalance }) => availableBalance)),
      totalTransferAmount: sumAmounts(held.map(releasableOf)),
      currencyCode: customer.wallet.currency,
    }
  },

  getFomoBonus(_, call) {
    // This handler skips openAccount so that a visitor who is not signed in gets hasBonus false
    // rather than an error.
    const customer = currentCustomer(call)
    const bonus = customer && useFixedAnswers(customer).fomoBonus
    return { hasBonus: !!bonus, bonus }
  },

  getBonuses(_, call) {
    const { customer, held, fixed } = openAccount(call)
    // toDepositOffers returns an empty list for a bonus that is no deposit offer, and flatMap
    // makes it vanish.
    return {
      bonuses: fixed.depositOffers ?? held.flatMap((bonus) => toDepositOffers(call, customer, bonus)),
      isBonusChooserShownBeforeDeposits: !!describeConfig(customer.config).isBonusChooserShownBeforeDeposits?.value,
    }
  },

  getCustomerBonuses({ campaignType }, call) {
    const { customer, held, fixed } = openAccount(call)
    const records = fixed.bonuses ?? held.map((bonus) => toCustomerBonus(customer, bonus))
    // Without a campaignType each side passes its own test and both lists are filled. With SPORT
    // requested, the egs list compares SPORT with EGS and stays empty.
    const listOf = (side: BonusCampaignType) =>
      records.filter((bonus) => bonus.campaignType === side && (campaignType ?? side) === side)
    return {
      sport: listOf(BonusCampaignType.SPORT),
      egs: listOf(BonusCampaignType.EGS),
      hideOnBoardingPage: !!describeConfig(customer.config).isHideOnBoardingPage?.value,
    }
  },

  withdrawBonusCBC(_, call) {
    const { customer } = openAccount(call)
    // releaseBonus returns the amount it paid out, so 0 counts as a failure here.
    if (releaseBonus(call, customer, findWallet(customer, BonusCampaignType.EGS))) return { result: 'OK' }
    throw new OperationError('WAGER_RESULT_TRANSFER_ERROR', 'This bonus has not been wagered yet.')
  },

  doWithdrawSportBonus({ campaignId }, call) {
    const { customer } = openAccount(call)
    const wallet = findWallet(customer, BonusCampaignType.SPORT)
    // The wallet must belong to the campaign in the request. Otherwise undefined is passed on and
    // the remaining balance counts as 0.
    const wanted = wallet?.campaign.campaignId === campaignId ? wallet : undefined
    const withdrawnAmount = releaseBonus(call, customer, wanted)
    return { withdrawnAmount, unwithdrawnAmount: sumAmounts([wanted?.availableBalance ?? 0, -withdrawnAmount]) }
  },

  /** With `emptyBalance` the client gives up an emptied wallet, which may have closed or been refilled since. */
  doRefuseBonus({ bonusId, preview, emptyBalance }, call) {
    const { customer, held } = openAccount(call)
    // The lookup is done here and not through requireBonus, so that a bonus which has meanwhile
    // gone gives the same refusal error as one that cannot be refused.
    const bonus = held.find((candidate) => candidate.bonusId === bonusId)
    if (!bonus || !isRefusable(customer, bonus) || (emptyBalance && !isEmptied(bonus))) {
      throw new OperationError('REFUSE_NOT_AVAILABLE', 'This bonus can no longer be refused.')
    }
    // The cost has to be worked out before closeBonus runs, since it describes what the bonus
    // still holds. A preview stops at this point and changes nothing.
    const cost = describeRefusal(customer, bonus)
    if (!preview)
      closeBonus(call, customer, bonus, emptyBalance ? BonusCloseReason.NO_BALANCE : BonusCloseReason.REFUSED)
    return { ...cost, result: 'OK', currency: customer.wallet.currency }
  },

  doChangeWagerSourceWallet({ bonusId, wagerSourceWalletType }, call) {
    // The bonus found is the held object itself, so this assignment is the whole update.
    requireBonus(call, bonusId).bonus.source = wagerSourceWalletType
    return { result: 'OK' }
  },

  getBonusMatrix({ bonusId }, call) {
    const { entry } = requireBonus(call, bonusId).bonus.campaign
    // Bonuses without a deposit entry, or with one that offers no choices, give an empty list.
    return { data: (entry?.by === 'deposit' && entry.choices?.map(toMatrixOption)) || [] }
  },

  doActivateBonusCode({ bonusCode }, call) {
    const { customer, held } = openAccount(call)
    // The customer's own campaigns are searched along with the general ones, so a code also works
    // for a campaign that exists only among the held bonuses.
    const campaign = findByCode([...held.map((bonus) => bonus.campaign), ...Object.values(CAMPAIGNS)], bonusCode)
    if (!campaign) throw new OperationError('BONUS_CODE_NOT_FOUND', 'There is no such bonus code.')
    assertAllowed(call, 'offer', { customer })
    // A falsy result means that nothing was joined, which is reported as a used code.
    if (!joinCampaign(call, customer, campaign)) {
      throw new OperationError('BONUS_CODE_USED', 'You have already used this code.')
    }
    return { result: 'OK', campaign: { name: campaign.name, ...('promotion' in campaign && campaign.promotion) } }
  },
} satisfies Handlers
