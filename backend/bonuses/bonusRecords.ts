/*
 * Converts held bonuses into the records that the client shows: wallets, bonus cards, deposit
 * offers, choices and the cost of a refusal. The functions read the bonus and the customer and
 * change neither. The step of the bonus steers most of them: REQUIREMENTS means not started, WAGER
 * means being staked, TRANSFER means ready to collect. The kind of reward then decides whether
 * money, free spins or free bets are described. Callers in bonusOperations.ts close expired
 * bonuses first, which is why a wallet can be reported as not expired.
 */
import { getDistance, splitDistance } from '@/kernel/countdown/timeUnits'
import {
  AvailableBonusType,
  BonusCategory,
  BonusState,
  BonusStatus,
  BonusStep,
  CustomerBonusState,
  RefuseBonusType,
  RequirementType,
  RequirementValueType,
} from '@/api/enums/bonuses'
import type {
  BaseBonus,
  Bonus,
  BonusMatrixOption,
  CustomerBonus,
  CustomerBonusRequirement,
  DepositBonusOffer,
  RefuseBonusResult,
} from '@/api/types/bonuses/bonuses'
import type { Customer } from '@backend/accounts/customers'
import { inMoneyOf } from '@backend/accounts/writeMoney'
import type { World } from '@backend/core/world'
import { type Choice, FREE_SPIN_GAMES, isMoney, sideOf, TERMS_KEY } from './campaigns'
import {
  betsInPlayOf,
  countsMainStakes,
  freeBetsLeftOf,
  type HeldBonus,
  isAwaitingResults,
  isCasino,
  isWaiting,
  isWallet,
  mustWait,
  releasableOf,
  releaseLimitOf,
} from './heldBonuses'
import { pictureUrl } from './pictureRoutes'

/** Such as "6 d 23 h". */
function describeTimeLeft(world: World, deadline: number): string {
  const { days, hours, minutes } = splitDistance(getDistance(deadline, world.now()))
  // Minutes are dropped once a full day remains: 1 day, 2 hours and 30 minutes gives "1d 2h", and
  // 40 minutes gives "0h 40min".
  return days ? `${days}d ${hours}h` : `${hours}h ${minutes}min`
}

export function toWallet(world: World, customer: Customer, bonus: HeldBonus): BaseBonus | Bonus {
  const { bonusId, campaign, required, availableBalance, expiredAt } = bonus
  // Stakes beyond the requirement are cut off. With 120 wagered of 100 required, the amount shown
  // is 100 and the progress 1. A requirement of 0 also counts as progress 1, which avoids dividing
  // by zero.
  const wagered = Math.min(bonus.wagered, required)
  const wallet = {
    category: isCasino(bonus) ? BonusCategory.CBC : BonusCategory.SBC,
    campaignId: campaign.campaignId,
    widgetName: campaign.name,
    currency: customer.wallet.currency,
    progress: required ? wagered / required : 1,
    state: isAwaitingResults(bonus) && !isCasino(bonus) ? BonusState.PENDING_BET_RESULTS : BonusState.ACTIVE,
    walletBalanceNumber: availableBalance,
  }
  // Sports wallets end here with the base record. getBonusWagers recognises them by the lack of a
  // bonusId, so adding one would change their type.
  if (!isCasino(bonus)) return wallet
  return {
    ...wallet,
    ...campaign.promotion,
    bonusId,
    campaignName: campaign.name,
    amountNumber: wagered,
    requiredAmountNumber: required,
    availableAmountNumber: releasableOf(bonus),
    maxBonusReleaseLimit: releaseLimitOf(bonus),
    expiredAt: new Date(expiredAt).toISOString(),
    expiredTimestamp: expiredAt,
    expiringThrough: describeTimeLeft(world, expiredAt),
    isExpired: false,
  }
}

/** The requirement of a bonus that waits. */
export const STARTS_LATER = 'Starts when your running bonus ends'

function describeEntry({ isTaken, campaign: { entry } }: HeldBonus): Omit<CustomerBonusRequirement, 'satisfied'> {
  // This test comes first because a taken bonus has already met its entry condition. What it still
  // waits for is the end of the running one, whatever its entry was.
  if (isTaken) return { type: RequirementType.CLOSE_ACTIVE_BONUS, name: STARTS_LATER }
  if (entry?.by === 'code') return { type: RequirementType.BONUS_CODE_CONFIRMATION, name: 'Enter the bonus code' }
  // Covers both an entry by confirmation and a campaign without an entry.
  if (entry?.by !== 'deposit') return { type: RequirementType.CONFIRMATION, name: 'Take part' }
  // Several choices make the requirement COMPLEX; their details are served separately by
  // toMatrixOption.
  return {
    type: entry.choices ? RequirementType.COMPLEX : RequirementType.DEPOSIT,
    name: 'Make a deposit',
    valueType: RequirementValueType.MONEY,
    requiredValue: `${entry.minDeposit}`,
    currentValue: '0',
  }
}

function describeRequirements(bonus: HeldBonus): CustomerBonusRequirement[] {
  // A bonus before its start has one open requirement, how to get it. One being wagered has the
  // stake to reach, and a later step has none.
  if (bonus.step === BonusStep.REQUIREMENTS) return [{ ...describeEntry(bonus), satisfied: false }]
  if (bonus.step !== BonusStep.WAGER) return []
  // The wallet named is the one whose stakes count: the main balance or the casino bonus. For a
  // sports bonus this value is ignored and SPORT is sent.
  const casinoWallet = countsMainStakes(bonus) ? 'MAIN' : 'EGS'
  return [
    {
      type: RequirementType.BET_AMOUNT,
      name: isCasino(bonus)
        ? 'Wager in the casino'
        : `Bet from the bonus wallet at odds of ${bonus.minOdds.toFixed(2)} or more`,
      valueType: RequirementValueType.MONEY,
      requiredValue: `${bonus.required}`,
      currentValue: `${Math.min(bonus.wagered, bonus.required)}`,
      progressBarValue: bonus.progressPercent,
      walletType: isCasino(bonus) ? casinoWallet : 'SPORT',
      satisfied: false,
    },
  ]
}

function describeReward(customer: Customer, bonus: HeldBonus): Partial<CustomerBonus> {
  const { reward } = bonus
  const { amount } = reward
  if (isMoney(reward)) {
    // With a percentage the final sum depends on the deposit, so the amount is announced as a
    // maximum and not as the bonus itself.
    if (reward.depositPercent)
      return { availableBonusType: AvailableBonusType.MAX_BONUS_AMOUNT, maxBonusAmount: amount }
    // A wallet shows what is left in it now. A reward of 20 that has been played down to 12 is
    // reported as 12.
    const bonusAmount = isWallet(bonus) ? bonus.availableBalance : amount
    return { availableBonusType: AvailableBonusType.BONUS_AMOUNT, bonusAmount }
  }
  const { count } = reward
  if (reward.kind === 'free-spins') {
    // A campaign's own gameIds replace the default ones because they are spread last.
    const games = { ...FREE_SPIN_GAMES, ...(reward.gameIds && { gameIds: reward.gameIds }) }
    const freespin = { ...games, count, totalCount: count, usedCount: bonus.spinsUsed, nominal: amount }
    return { availableBonusType: AvailableBonusType.FREESPIN, freespin }
  }
  // An offer shows the full number of free bets, a taken bonus what remains of them.
  const totalAvailable = bonus.isTaken ? freeBetsLeftOf(customer, bonus) : count
  const freebet = { amount, totalAvailable, totalActivated: betsInPlayOf(customer, bonus) }
  return { availableBonusType: AvailableBonusType.FREEBET, freebet, bonusNumber: count, maxBonusCount: count }
}

/** Neither an offer nor what is won already; nor a bonus with bets in play. */
export function isRefusable(customer: Customer, bonus: HeldBonus): boolean {
  return bonus.isTaken && bonus.step !== BonusStep.TRANSFER && betsInPlayOf(customer, bonus) === 0
}

export function toCustomerBonus(customer: Customer, bonus: HeldBonus): CustomerBonus {
  const { bonusId, campaign, step } = bonus
  // The card counts two steps: wagering is 1 of 2 and collecting is 2 of 2. In other steps the
  // numbers are left out.
  const isComplete = step === BonusStep.TRANSFER
  // The promotion is spread first so that the fields below win if a campaign uses the same names.
  // A waiting bonus sends 0 as availableBefore in place of its expiry time.
  return {
    ...campaign.promotion,
    ...describeReward(customer, bonus),
    ...((isComplete || step === BonusStep.WAGER) && { stepNumber: isComplete ? 2 : 1, stepCount: 2 }),
    bonusId,
    campaignId: campaign.campaignId,
    campaignType: sideOf(bonus.reward),
    campaignName: campaign.name,
    termsKey: TERMS_KEY,
    currency: customer.wallet.currency,
    step,
    bonusState: step === BonusStep.REQUIREMENTS ? CustomerBonusState.AVAILABLE : CustomerBonusState.ACTIVE,
    bonusStatus: isAwaitingResults(bonus) && !isCasino(bonus) ? BonusStatus.PENDING_BET_RESULTS : null,
    requirements: describeRequirements(bonus),
    transferAmount: isComplete ? releasableOf(bonus) : null,
    refuseAvailable: isRefusable(customer, bonus),
    availableBefore: isWaiting(bonus) ? 0 : bonus.expiredAt,
    progressPercent: bonus.progressPercent,
  }
}

/** A deposit stays in the balance all along, so its return moves nothing. */
export function describeRefusal(customer: Customer, bonus: HeldBonus): RefuseBonusResult {
  const { reward, step, deposit, availableBalance } = bonus
  // Nothing has been granted before the start, so a refusal costs nothing. doRefuseBonus still
  // adds the result and the currency to the empty record.
  if (step === BonusStep.REQUIREMENTS) return {}
  if (isMoney(reward)) {
    // A deposit of 0 or none selects the plain write-off.
    const refuseType = deposit ? RefuseBonusType.WRITEOFF_AND_DEPOSIT_RETURN : RefuseBonusType.ONLY_WRITEOFF
    return { refuseType, writeOffAmount: availableBalance, returnDepositAmount: deposit }
  }
  // The loss is what is still unused. Of 50 spins with 20 used, 30 are cancelled; 3 remaining free
  // bets of 5 come to 15.
  return reward.kind === 'free-spins'
    ? { refuseType: RefuseBonusType.FREESPIN_CANCEL, freespinCount: reward.count - bonus.spinsUsed }
    : { refuseType: RefuseBonusType.FREEBET_CANCEL, freebetAmount: reward.amount * freeBetsLeftOf(customer, bonus) }
}

/**
 * Describes one choice of a deposit offer. It is shown before any deposit, so the current value is
 * 0 and the requirement unsatisfied.
 */
export function toMatrixOption({ minDeposit, reward }: Choice): BonusMatrixOption {
  return {
    requirementType: RequirementType.DEPOSIT,
    name: `Deposit ${minDeposit} or more`,
    valueType: RequirementValueType.MONEY,
    requiredValue: `${minDeposit}`,
    currentValue: '0',
    satisfied: false,
    ...(reward.kind === 'free-spins'
      ? { freespin: { count: reward.count, nominal: reward.amount } }
      : { bonusAmount: reward.amount }),
  }
}

export function toDepositOffers(world: World, customer: Customer, bonus: HeldBonus): DepositBonusOffer[] {
  const { campaignId, name, entry, reward, promotion } = bonus.campaign
  // A campaign without a picture of its own gets the general one for its side.
  const picture = bonus.campaign.picture ?? (isCasino(bonus) ? 'casino.svg' : 'sport.svg')
  const description = inMoneyOf(customer, bonus.campaign.description ?? '')
  // The list holds one offer or none: taken bonuses and those obtained in another way are no
  // deposit offers.
  if (bonus.isTaken || entry?.by !== 'deposit') return []
  // If the reward would have to wait behind a running bonus, the description says so first, so the
  // customer learns it before paying in.
  return [
    {
      ...promotion,
      campaignId,
      campaignName: name,
      campaignType: sideOf(reward),
      minDepositAmount: { amount: entry.minDeposit, currency: customer.wallet.currency },
      depositAmountPercent: isMoney(reward) ? reward.depositPercent : null,
      description: mustWait(customer, reward) ? `${STARTS_LATER}. ${description}` : description,
      terms: TERMS_KEY,
      imgUrl: pictureUrl(world, picture),
    },
  ]
}
