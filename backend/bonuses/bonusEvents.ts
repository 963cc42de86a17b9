import { BalanceWalletType, BonusCloseReason, SportBonusCloseReason } from '@/api/enums/accountEvents'
import { BonusCampaignType } from '@/api/enums/bonuses'
import type { Customer } from '@backend/accounts/customers'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'
import { findWallet, type HeldBonus, isCasino } from './heldBonuses'

const SPORT_CLOSE_REASONS: Partial<Record<BonusCloseReason, SportBonusCloseReason>> = {
  [BonusCloseReason.EXPIRED]: SportBonusCloseReason.EXPIRED,
  [BonusCloseReason.NO_BALANCE]: SportBonusCloseReason.DELETED,
  [BonusCloseReason.REFUSED]: SportBonusCloseReason.REFUSED,
  [BonusCloseReason.SUCCESSFUL]: SportBonusCloseReason.SUCCESSFUL,
}

/** Sends an event with the fields that name the bonus. */
export function publishAbout(world: World, customer: Customer, bonus: HeldBonus, method: string, fields: object = {}) {
  const { bonusId, campaign } = bonus
  const identity = { id: String(bonusId), campaignId: campaign.campaignId, createdAt: world.now() }
  publish(world, customer, method, { ...identity, currencyCode: customer.wallet.currency, ...fields })
}

export function publishClose(
  world: World,
  customer: Customer,
  bonus: HeldBonus,
  reason: BonusCloseReason,
  paid: number,
) {
  const closeReason = isCasino(bonus) ? reason : (SPORT_CLOSE_REASONS[reason] ?? SportBonusCloseReason.UNKNOWN)
  const method = isCasino(bonus) ? 'onBonusClosed' : 'onSportBonusClosed'
  publishAbout(world, customer, bonus, method, { closeReason, withdrawalAmount: paid, wasActivated: bonus.isTaken })
}

/** Keeps the casino wallet in the balance record true. Call it after anything that may have moved that wallet. */
export function syncCasinoBalance(world: World, customer: Customer): void {
  const { wallet } = customer
  const availableBalance = findWallet(customer, BonusCampaignType.EGS)?.availableBalance ?? 0
  if (wallet.cbcBalance === availableBalance) return
  wallet.cbcBalance = availableBalance
  // Both balances share one stamp, and the client takes only a newer one.
  const date = (wallet.lastModifiedAt = Math.max(world.now(), wallet.lastModifiedAt + 1))
  publish(world, customer, 'onBalanceChange', { date, walletTypeId: BalanceWalletType.CBC, availableBalance })
}
