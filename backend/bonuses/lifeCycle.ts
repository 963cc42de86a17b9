import { findLast } from 'lodash-es'
import { BonusCloseReason } from '@/api/enums/accountEvents'
import { BonusStep, WagerSourceWalletType } from '@/api/enums/bonuses'
import { decimal, floorToPlaces, sumAmounts } from '@/kernel/values/decimals'
import type { Customer } from '@backend/accounts/customers'
import { grantFreeBet, usualTerms, useSportBonuses } from '@backend/bets/bonuses'
import type { Deposit } from '@backend/core/events'
import { defineState, type World } from '@backend/core/world'
import { publishAbout, publishClose, syncCasinoBalance } from './bonusEvents'
import { type Campaign, isMoney, type MoneyReward, type Reward, sideOf, TERMS_KEY } from './campaigns'
import {
  findBonus,
  type HeldBonus,
  isAwaitingResults,
  isCasino,
  isEmptied,
  isWaiting,
  mustWait,
  releasableOf,
  useBonuses,
  worthOf,
} from './heldBonuses'
import { bookBonus, payOut } from './payOut'

const USUAL_WAGER_TIMES = 10

const useIds = defineState(() => ({ bonus: 0, campaign: 9000 }))

/** The fields by which the bet slip links to a campaign's terms. */
function describeCampaign({ campaignId, reward, promotion }: Campaign) {
  const { actionUrl: promoActionUrl, categoryId: promoActionCategoryId } = promotion ?? {}
  return {
    campaignId,
    campaignType: sideOf(reward),
    promoActionUrl,
    promoActionCategoryId,
    promoActionTermsPage: TERMS_KEY,
  }
}

/** Names a row of the history with the bonus wallet that it moved. Free bets and free spins say what they are themselves. */
function nameMove({ campaign, reward }: HeldBonus, way: 'to' | 'from'): string {
  if (!isMoney(reward)) return campaign.name
  return `${campaign.name}, ${way} your ${reward.kind === 'casino-money' ? 'casino' : 'sports'} bonus wallet`
}

/** Lists a campaign among the customer's offers, unless it is listed already. */
export function offerBonus(world: World, customer: Customer, campaign: Campaign): HeldBonus {
  const listed = findBonus(customer, campaign.campaignId)
  if (listed) return listed
  const bonus: HeldBonus = {
    ...usualTerms(world),
    ...describeCampaign(campaign),
    bonusId: (useIds(world).bonus += 1),
    campaign,
    campaignName: campaign.name,
    campaignTerms: TERMS_KEY,
    reward: campaign.reward,
    step: BonusStep.REQUIREMENTS,
    isTaken: false,
    minStake: 1,
    maxStake: 50,
    availableBalance: 0,
    progressPercent: 0,
    wagered: 0,
    required: 0,
    source: WagerSourceWalletType.EGS,
    spinsUsed: 0,
    freeBetIds: [],
  }
  useBonuses(customer).held.push(bonus)
  publishAbout(world, customer, bonus, 'onBonusCreated')
  return bonus
}

function openWallet(world: World, customer: Customer, bonus: HeldBonus, reward: MoneyReward): void {
  bonus.step = BonusStep.WAGER
  bonus.availableBalance = reward.amount
  bonus.required = floorToPlaces(decimal(reward.amount).times(reward.wagerTimes ?? USUAL_WAGER_TIMES), 2)
  if (isCasino(bonus)) {
    syncCasinoBalance(world, customer)
    publishAbout(world, customer, bonus, 'onWagerCreated', { wagerSourceWalletType: bonus.source })
  } else {
    useSportBonuses(customer).wager = bonus
    publishAbout(world, customer, bonus, 'onSportBonusWagerCreated', { requiredWagerAmount: bonus.required })
  }
}

/** Hands the reward over, as soon as it need not wait. */
export function startBonus(world: World, customer: Customer, bonus: HeldBonus, reward: Reward = bonus.reward): void {
  const { expiredAt } = usualTerms(world)
  Object.assign(bonus, { reward, expiredAt, isTaken: true, step: BonusStep.REQUIREMENTS, availableBalance: 0 })
  useBonuses(customer).joined.add(bonus.campaign.campaignId)

  if (mustWait(customer, reward)) return
  if (isMoney(reward)) {
    openWallet(world, customer, bonus, reward)
  } else if (reward.kind === 'free-spins') {
    bonus.step = BonusStep.FREESPIN
  } else {
    const details = { ...describeCampaign(bonus.campaign), name: bonus.campaign.name, amount: reward.amount }
    bonus.step = BonusStep.FREEBET
    bonus.freeBetIds = Array.from({ length: reward.count }, () => grantFreeBet(world, customer, details))
  }
  bookBonus(world, customer, nameMove(bonus, 'to'), worthOf(customer, bonus))
  publishAbout(world, customer, bonus, isCasino(bonus) ? 'onBonusActivated' : 'onSportBonusActivated')
}

/** A prize or a purchase: it starts at once, and each call grants anew. */
export function grantBonus(world: World, customer: Customer, gift: Omit<Campaign, 'campaignId' | 'entry'>): HeldBonus {
  const bonus = offerBonus(world, customer, { ...gift, campaignId: (useIds(world).campaign += 1) })
  startBonus(world, customer, bonus)
  return bonus
}

/** Starts a campaign's bonus once in a customer's life, whatever its entry. Answers whether this call did. */
export function joinCampaign(world: World, customer: Customer, campaign: Campaign): boolean {
  if (useBonuses(customer).joined.has(campaign.campaignId)) return false
  startBonus(world, customer, offerBonus(world, customer, campaign))
  return true
}

export function startDepositBonus(world: World, { customer, amount, campaignId }: Deposit): void {
  const bonus = findBonus(customer, Number(campaignId))
  const entry = bonus?.campaign.entry
  if (!bonus || bonus.isTaken || entry?.by !== 'deposit' || amount < entry.minDeposit) return

  let reward = findLast(entry.choices, ({ minDeposit }) => amount >= minDeposit)?.reward ?? bonus.reward
  if (isMoney(reward) && reward.depositPercent) {
    const { depositPercent, ...terms } = reward
    reward = {
      ...terms,
      amount: Math.min(reward.amount, floorToPlaces(decimal(amount).times(depositPercent).div(100), 2)),
    }
  }
  bonus.deposit = amount
  startBonus(world, customer, bonus, reward)
}

/** Writes off what is not `paid` to the customer, and lets the next one that waits for the wallet start. */
export function closeBonus(world: World, customer: Customer, bonus: HeldBonus, reason: BonusCloseReason, paid = 0) {
  const bonuses = useBonuses(customer)
  const forBets = useSportBonuses(customer)
  const lost = sumAmounts([worthOf(customer, bonus), -paid])
  if (lost) bookBonus(world, customer, nameMove(bonus, 'from'), -lost)
  bonuses.held = bonuses.held.filter((other) => other !== bonus)
  forBets.freeBets = forBets.freeBets.filter(({ freeBetId }) => !bonus.freeBetIds.includes(freeBetId))
  if (forBets.wager === bonus) forBets.wager = undefined
  syncCasinoBalance(world, customer)
  publishClose(world, customer, bonus, reason, paid)

  for (const next of bonuses.held) {
    if (isWaiting(next) && !mustWait(customer, next.reward)) startBonus(world, customer, next)
  }
}

/** Pays a wagered bonus out and closes it. Answers the amount: 0 for any other. */
export function releaseBonus(world: World, customer: Customer, bonus: HeldBonus | undefined): number {
  const amount = bonus ? releasableOf(bonus) : 0
  if (!bonus || !amount) return 0
  closeBonus(world, customer, bonus, BonusCloseReason.SUCCESSFUL, amount)
  payOut(world, customer, `${nameMove(bonus, 'from')} to your balance`, amount)
  return amount
}

/** Offers stay open: only what has started can run out. What is fully wagered is the customer's, collected or not. */
export function closeExpiredBonuses(world: World, customer: Customer): void {
  for (const bonus of useBonuses(customer).held) {
    if (bonus.expiredAt > world.now() || isAwaitingResults(bonus) || releaseBonus(world, customer, bonus)) continue
    if (bonus.step === BonusStep.REQUIREMENTS) bonus.expiredAt = usualTerms(world).expiredAt
    else closeBonus(world, customer, bonus, isEmptied(bonus) ? BonusCloseReason.NO_BALANCE : BonusCloseReason.EXPIRED)
  }
}
