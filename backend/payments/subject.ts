import type { PaymentType } from '@/api/enums/payments'
import type { SubmitWithdrawalResult } from '@/api/types/finance/payments'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { customerNamed } from '@backend/accounts/customers'
import { defineSubject, type NavigationItem } from '@backend/core/defineSubject'
import { link } from '@backend/frame/menuItems'
import { payOutWithdrawal } from '@backend/history/transactions'
import { addTokenizationRoute, saveCard, toCard } from './cards'
import { addTestWalletRoutes, payAddress } from './crypto'
import { depositOperations } from './deposits'
import { addLogoRoutes } from './logos'
import { usePaymentLedger } from './paymentLedger'
import { type ListRefusal, type SystemPatch, usePaymentPatches } from './paymentSystems'
import { addProviderRoutes } from './providerOrders'
import { type Demands, useDemands, withdrawalOperations } from './withdrawals'

function menuRows(menu: string, place: Pick<NavigationItem, 'before' | 'under'>): NavigationItem[] {
  return [
    link(`${menu}-deposit`, 'Deposit', RouteName.DEPOSITS, CommonIconName.WALLET),
    link(`${menu}-withdraw`, 'Withdraw', RouteName.WITHDRAWALS, CommonIconName.MONEY_ON),
  ].map((row) => ({ ...row, ...place, audience: 'customer' }))
}

/** Deposits and withdrawals of play money, with the pages of the banks and providers behind them. */
export const payments = defineSubject({
  name: 'payments',
  operations: { ...depositOperations, ...withdrawalOperations },

  routes(app) {
    addTokenizationRoute(app)
    addProviderRoutes(app)
    addTestWalletRoutes(app)
    addLogoRoutes(app)
  },

  on: {
    withdrawalCancelled(_, { customer, paymentId, amount }) {
      const ledger = usePaymentLedger(customer)
      // A seeded withdrawal is older than the ledger.
      const paymentSystemId = ledger.find((line) => line.paymentId === paymentId)?.paymentSystemId ?? 'paytransfer'
      ledger.push({ paymentId, kind: 'refund', amount, paymentSystemId })
    },
  },

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    paymentLedger: (world, username?: string) => [...usePaymentLedger(customerNamed(world, username))],
    payCryptoAddress: (world, address: string, amount: number) => payAddress(world, address, String(amount)),
    addSavedCard(world, number: string, username?: string) {
      const card = toCard(number)
      if (!card) throw new Error('This is no card number')
      saveCard(customerNamed(world, username), card)
      return card.token
    },
    payOutWithdrawal: (world, paymentId: number, username?: string) =>
      payOutWithdrawal(customerNamed(world, username), paymentId),
    /** A PIN is demanded only of a customer who has one. `undefined` lifts a demand. */
    demandForWithdrawals: (world, demands: Demands, username?: string) =>
      void Object.assign(useDemands(customerNamed(world, username)), demands),
    /** The list carries the refusal, and every submit fails with it. Without one, both work again. */
    refusePayments(world, type: `${PaymentType}`, refusal?: ListRefusal) {
      const { refusals } = usePaymentPatches(world)
      if (refusal) refusals.set(type, refusal)
      else refusals.delete(type)
    },
    /** Changes what the list and the details say of a system. Of its behaviour, only `disabled` changes anything. */
    patchPaymentSystem(world, id: string, patch: SystemPatch) {
      const { systems } = usePaymentPatches(world)
      systems.set(id, { ...systems.get(id), ...patch })
    },
    /** Goes over the answer to the last step of every payment from now on. */
    patchPaymentAnswer: (world, patch: SubmitWithdrawalResult) => void (usePaymentPatches(world).lastAnswer = patch),
  },

  navigation: {
    PROFILE_NAVIGATION: menuRows('profile', { under: 'profile-money' }),
    SIDEBAR_LEFT_TAB_NAVIGATION: menuRows('sidebar', { before: 'sidebar-history' }),
  },

  siteConfig: {
    payments: {
      isCcTokensEnabled: true,
      isPaymentsFastSumEnabled: true,
      isPaymentsFastSumMaxEnabled: true,
      isPaymentsMinAmountSuggestionEnabled: true,
      isPaymentsCompanyFeeEnabled: true,
      isPaymentsWithdrawalCancelButtonInSuccessModalEnabled: true,
      isPaymentsDepositsDetailsBonusSelectorEnabled: true,
      isPaymentsDepositFailsV2Enabled: true,
      // In minutes. Coins take their time, and the bonus that was chosen for them must last as long.
      cryptoBonusSelectionTtl: 24 * 60,
    },
  },
})
