/*
 * Turns bonus campaigns and the cashback into `Rules`, which say where a customer stands, which
 * button is shown and what a join or a press does. The one thing stored here is the amount that
 * `press` has collected; the rest is read afresh from the bonuses held and the campaigns joined. A
 * customer is 'in' while a taken bonus is held, and 'finished' when none is left but the campaign
 * is still among those joined. `buttonOf` and `describe` rest on the same lookups, so a change to
 * one has to suit the other.
 */
import { SportWagerResult } from '@/api/enums/bets'
import { BonusStep, CashbackConfirmationState, RequirementType, SportBonusState } from '@/api/enums/bonuses'
import { PromotionActionButtonType, PromoUnavailabilityReason } from '@/api/enums/promotions'
import type { CustomerSportBonus, PromotionActionButton } from '@/api/types/promotions/promotions'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'
import { STARTS_LATER, toCustomerBonus } from '@backend/bonuses/bonusRecords'
import type { Campaign } from '@backend/bonuses/campaigns'
import { useCashback } from '@backend/bonuses/cashback'
import {
  findBonus,
  type HeldBonus,
  isWaiting,
  isWallet,
  mustWait,
  releasableOf,
  useBonuses,
} from '@backend/bonuses/heldBonuses'
import { joinCampaign, releaseBonus } from '@backend/bonuses/lifeCycle'
import { hintOnly, JOIN_BUTTON, type Rules, type Standing, statusButton } from './promo'

const { DEPOSIT, EXCHANGE, EXCHANGED, ON_BONUS_WALLET, PARTICIPATING } = PromotionActionButtonType

const NOT_OFFERED = 'This offer is not open to you.'

/** What the customer collected on a promotion's own page, by campaign. */
const useCollected = defineCustomerState(() => new Map<number, number>())

/**
 * Splits the requirements by step. Before the bonus starts they stand as its own, at progress 0.
 * In a later step the entry is a single satisfied confirmation at 100, and during the wager the
 * same requirements move under `wager`.
 */
function describeHeld(customer: Customer, bonus: HeldBonus): CustomerSportBonus {
  const { requirements, refuseAvailable } = toCustomerBonus(customer, bonus)
  const isWagering = bonus.step === BonusStep.WAGER
  const isToCome = bonus.step === BonusStep.REQUIREMENTS
  const entered = { type: RequirementType.CONFIRMATION, name: 'Take part', satisfied: true }
  return {
    bonusId: bonus.bonusId,
    state: SportBonusState.ACTIVE,
    bonusAmount: bonus.reward.amount,
    transferAmount: releasableOf(bonus),
    currencyCode: customer.wallet.currency,
    bonusRequirements: isToCome ? requirements : [entered],
    bonusProgress: isToCome ? 0 : 100,
    refuseAvailable,
    wagerActive: isWagering,
    ...(isWagering && {
      wager: { expiredAt: bonus.expiredAt, requirements },
      wagerProgress: bonus.progressPercent,
      wagerProgressPercent: bonus.progressPercent,
      wagerExpiredAt: bonus.expiredAt,
    }),
  }
}

/**
 * Money that can be released comes first, so a wallet bonus with $ 12 to release shows 'Collect'
 * and not its balance. A releasable amount of 0 falls through to the status buttons.
 */
function buttonOfTaken(bonus: HeldBonus): PromotionActionButton {
  if (releasableOf(bonus)) return { buttonType: EXCHANGE, title: 'Collect', value: releasableOf(bonus) }
  if (isWallet(bonus)) return statusButton(ON_BONUS_WALLET, 'in your bonus wallet', bonus.availableBalance)
  return statusButton(PARTICIPATING, isWaiting(bonus) ? STARTS_LATER : 'You are taking part')
}

/** A campaign of the bonuses. One that a deposit starts is open only to those who have been offered it. */
export function bonusRules(campaign: Campaign): Rules {
  const { campaignId } = campaign
  const needsDeposit = campaign.entry?.by === 'deposit'

  function standingOf(customer: Customer): Standing {
    if (findBonus(customer, campaignId)?.isTaken) return 'in'
    return useBonuses(customer).joined.has(campaignId) ? 'finished' : 'out'
  }

  // An offer that is held but not yet taken leaves the customer 'out', yet `findBonus` returns it,
  // and that opens a deposit campaign.
  const isClosedTo = (customer: Customer) =>
    needsDeposit && standingOf(customer) === 'out' && !findBonus(customer, campaignId)

  function describeBonus(customer: Customer): CustomerSportBonus | undefined {
    const bonus = findBonus(customer, campaignId)
    if (bonus) return { campaignId, ...describeHeld(customer, bonus) }
    if (standingOf(customer) === 'out') return undefined
    const wager = useCollected(customer).has(campaignId) ? { result: SportWagerResult.SUCCESSFUL } : undefined
    return { campaignId, state: SportBonusState.CLOSED, wager }
  }

  return {
    standingOf: (_, customer) => standingOf(customer),
    join: needsDeposit ? undefined : (world, customer) => void joinCampaign(world, customer, campaign),

    press(world, customer) {
      // The amount is kept because the bonus may no longer be found after its release. A release
      // of nothing is not recorded, so it never shows as 'Collected'.
      const amount = releaseBonus(world, customer, findBonus(customer, campaignId))
      if (amount) useCollected(customer).set(campaignId, amount)
    },

    buttonOf(_, customer) {
      const bonus = findBonus(customer, campaignId)
      const collected = useCollected(customer).get(campaignId)
      // A bonus in hand outranks an earlier collection, and a collection outranks the plain
      // 'finished' hint, which would otherwise hide the amount.
      if (bonus?.isTaken) return buttonOfTaken(bonus)
      if (collected) return statusButton(EXCHANGED, 'Collected', collected)
      if (standingOf(customer) === 'finished') return hintOnly('You have had this bonus.')
      if (isClosedTo(customer)) return hintOnly(NOT_OFFERED)
      const button = needsDeposit ? { buttonType: DEPOSIT, title: 'Make a deposit' } : JOIN_BUTTON
      return mustWait(customer, campaign.reward) ? { ...button, hintMessage: STARTS_LATER } : button
    },

    describe(_, customer) {
      if (!customer) return {}
      if (isClosedTo(customer))
        return { isPromoAvailable: false, unavailabilityReason: PromoUnavailabilityReason.REGISTRATION }
      return { sportBonus: describeBonus(customer) }
    },
  }
}

const isConfirmed = (customer: Customer) =>
  useCashback(customer).membership?.state === CashbackConfirmationState.CONFIRMED

/** The cashback's own mutations join and leave it. */
export const cashbackRules: Rules = {
  standingOf: (_, customer) => (isConfirmed(customer) ? 'in' : 'out'),
  buttonOf(_, customer) {
    // No membership at all means no offer; one that is not confirmed still gets the join button.
    if (!useCashback(customer).membership) return hintOnly(NOT_OFFERED)
    return isConfirmed(customer) ? statusButton(PARTICIPATING, 'You are taking part') : JOIN_BUTTON
  },
}
