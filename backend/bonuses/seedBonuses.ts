/*
 * Fills a new world with demo bonuses, points and a cashback. seedBonuses gives one customer the
 * welcome offers and many points, closes the shop for a second, and builds a third whose bonuses
 * are already under way. It uses the same functions as live play, then sets some balances by hand
 * to show progress. offerWelcome also serves customers who register later.
 */
import { CashbackConfirmationState } from '@/api/enums/bonuses'
import { AccountHistoryStatus, StatusColor } from '@/api/enums/history'
import { addCustomer, type Customer, customerNamed } from '@backend/accounts/customers'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { World } from '@backend/core/world'
import historyTexts from '@backend/history/texts'
import { addTransaction } from '@backend/history/transactions'
import { syncCasinoBalance } from './bonusEvents'
import { CAMPAIGNS } from './campaigns'
import { offerCashback } from './cashback'
import { grantBonus, offerBonus } from './lifeCycle'
import { changePoints } from './loyalty/points'
import { useShop } from './loyalty/shop'
import { advanceWager } from './wagering'

/** Holds both bonus wallets, a bonus for each kind of card, a cashback and a requested withdrawal. */
export const BONUS_CUSTOMER = {
  email: 'bonus@example.com',
  phone: '+14165550127',
  password: 'Demo-pass1',
  fullName: 'Bea Castell',
  balance: 500,
}

/** Nothing of it runs until the customer takes it. */
export function offerWelcome(world: World, customer: Customer): void {
  // offerBonus returns a campaign that is already listed, so a repeated call adds no second copy
  // of these three.
  for (const campaign of [CAMPAIGNS.sportWelcome, CAMPAIGNS.casinoWelcome, CAMPAIGNS.matchDay]) {
    offerBonus(world, customer, campaign)
  }
  offerCashback(world, customer)
}

function seedBonusCustomer(world: World): void {
  const customer = addCustomer(world, BONUS_CUSTOMER)

  // No wagerTimes is given, so the usual ten apply and the required wager is 100 × 10 = 1000.
  const casino = grantBonus(world, customer, {
    name: 'Full moon bonus',
    reward: { kind: 'casino-money', amount: 100, releaseLimit: 200 },
  })
  // Set by hand to stand above the releaseLimit of 200. The next call then passes the whole
  // required amount as wagered.
  casino.availableBalance = 260
  advanceWager(world, customer, casino, casino.required)
  // The balance was written directly on the bonus, so the casino's figure has to be brought up to
  // date.
  syncCasinoBalance(world, customer)

  const sport = grantBonus(world, customer, {
    name: 'Season opener bonus',
    reward: { kind: 'sport-money', amount: 50, wagerTimes: 6 },
  })
  // Likewise set by hand, as if bets had won. The wager is 50 × 6 = 300, of which the next line
  // passes 120.
  sport.availableBalance = 64.5
  advanceWager(world, customer, sport, 120)

  // Five of the twenty are marked as used, which leaves findFreeSpins with 15.
  grantBonus(world, customer, {
    name: 'Midweek spins',
    reward: { kind: 'free-spins', count: 20, amount: 0.5 },
  }).spinsUsed = 5
  grantBonus(world, customer, { name: 'Derby free bets', reward: { kind: 'free-bets', count: 2, amount: 10 } })
  for (const campaign of Object.values(CAMPAIGNS)) offerBonus(world, customer, campaign)

  offerCashback(world, customer, { state: CashbackConfirmationState.CONFIRMED, netLoss: 124 })
  // Enough for the shop's free spins at 500, but short of the 1000 that an exchange needs.
  changePoints(world, customer, 640)
  addTransaction(world, customer, {
    txTypeKind: historyTexts.TOVU_TX_KIND_WITHDRAWAL,
    txTypeName: 'Bank transfer',
    status: AccountHistoryStatus.PAY_WAITING,
    statusName: 'Requested',
    itemStatusColor: StatusColor.PENDING,
    debit: 80,
    withdrawCancellable: true,
  })
}

export function seedBonuses(world: World): void {
  offerWelcome(world, customerNamed(world))
  // Covers the price of any single offer except the high roller bonus at 75,000.
  changePoints(world, customerNamed(world), 12_500)
  useShop(customerNamed(world, SECOND_CUSTOMER.login)).isOpen = false
  seedBonusCustomer(world)
}
