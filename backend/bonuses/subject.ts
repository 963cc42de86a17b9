/*
 * Joins the parts of the bonus code into one subject: its operations, picture routes, controls,
 * event handlers, timer, menu rows and site settings. Events drive most of the work. A
 * registration brings offers, a paid deposit may start a bonus, and a settled stake earns points
 * and moves wagers or cashback on. What depends on time instead of an event is handled by a
 * periodic check that start sets up after seeding.
 */
import { SECOND_MS } from '@/kernel/time/durations'
import { bonusCurrency } from '@/stores/money/Currency'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCustomers } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { link } from '@backend/frame/menuItems'
import { bonusOperations } from './bonusOperations'
import { accrueCashback, cashbackOperations, settleCashback } from './cashback'
import { bonusControls } from './controls'
import { closeExpiredBonuses, startDepositBonus } from './lifeCycle'
import { earnPoints, pointsOperations } from './loyalty/points'
import { shopOperations } from './loyalty/shop'
import { pictureRoutes } from './pictureRoutes'
import { offerWelcome, seedBonuses } from './seedBonuses'
import { countBet, countBetResult, countSpin } from './wagering'

/**
 * A deadline is noticed at the next check, so a bonus can outlive its expiredAt by about five
 * seconds.
 */
const DEADLINE_CHECK_PERIOD = 5 * SECOND_MS

/**
 * The rows are placed under 'profile-rewards' where navigation maps them below.
 */
const profileRows = [
  link('profile-bonuses', 'My bonuses', RouteName.BONUSES, CommonIconName.PROMOS),
  link('profile-bonus-code', 'Bonus code', RouteName.BONUS_CODE_ENTER, CommonIconName.REDEEM),
  link('profile-loyalty-program', 'Points and shop', RouteName.LOYALTY_PROGRAM, CommonIconName.COIN_K),
]

/** Bonuses with their wallets, the cashback, and loyalty points with their shop. */
export const bonuses = defineSubject({
  name: 'bonuses',
  operations: { ...bonusOperations, ...cashbackOperations, ...pointsOperations, ...shopOperations },
  routes: pictureRoutes,
  controls: bonusControls,

  on: {
    // A newcomer gets the same offers as the first demo customer, and none of them runs yet.
    customerRegistered: (world, { customer }) => offerWelcome(world, customer),
    depositPaid: startDepositBonus,
    // Only sports bets are counted when the stake is taken; a casino stake passes through here
    // without effect and is counted once settled.
    stakeTaken: (world, stake) => stake.product === 'sport' && countBet(world, stake),
    // Points come before the split, so both products earn them. The early return keeps sports bets
    // away from countSpin and accrueCashback, which are meant for casino stakes alone.
    stakeSettled(world, stake) {
      earnPoints(world, stake)
      if (stake.product === 'sport') return countBetResult(world, stake)
      countSpin(world, stake)
      accrueCashback(world, stake)
    },
  },

  start(world) {
    // Seeding comes before the timer is set, so the first check already finds the demo customers.
    seedBonuses(world)
    world.every(DEADLINE_CHECK_PERIOD, () => {
      // The customers are read afresh at each check, so those who registered since the start are
      // included.
      for (const customer of useCustomers(world)) {
        closeExpiredBonuses(world, customer)
        settleCashback(world, customer)
      }
    })
  },

  navigation: { PROFILE_NAVIGATION: profileRows.map((row) => ({ ...row, under: 'profile-rewards' })) },

  siteConfig: {
    bonuses: {
      bonusesEnable: true,
      bonusesPolling: 30 * SECOND_MS,
      delayBeforeNewBonusesListRequest: 0,
      bonusCodeInputFormStatus: true,
      sportBonusWalletEnabled: true,
      isSumOfBonusAndBalanceEnabled: true,
      isTovuBonusCashbackWidgetEnabled: true,
      isLoyaltyEnabledMain: true,
      isZeraDuroEnabled: true,
      isLockedItemsClickEnabled: true,
      bonusLinkLoyalty: '/cms/LOYALTY_POINTS_IN_SPORTS',
      bonusLinkEgsLoyalty: '/cms/LOYALTY_POINTS_IN_CASINO',
    },
    layout: { isFomoTopBarIconEnabled: true },
    casino: { loyaltyProgramEgsStatus: true },
    settings: { suggestedAmounts: [{ currency: bonusCurrency, depositAmounts: [1000, 5000, 10_000] }] },
    webSockets: {
      isCbcBonusWithdrawalAmountEnabled: true,
      isOnDepositEnabled: true,
      isCashbackEnabled: true,
      isLoyaltyUpdateEnabled: true,
    },
  },
})
