/*
 * Checks that the bonus switch, the stored choice and the code to be sent agree when the bonus
 * field is mounted, left and mounted again. `openSystem` prepares a deposit with one bonus,
 * campaign 7, and the tests then mount the field or a small page and read `selectedBonusCode`. The
 * field settles asynchronously, so the tests wait for the switch and flush promises before they
 * look.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent, h, nextTick } from 'vue'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { blankPage } from '@testing/routing/setUpRouter'
import DepositBonusField from './DepositBonusField.vue'
import { usePaymentsBonuses } from './usePaymentsBonuses'

type Deposit = ReturnType<typeof useDepositStore>

const BONUS = { campaignId: 7, campaignName: 'Big', bonusCode: 'BIG', imgUrl: '/big.svg' }

/**
 * The system is patched before it is loaded, so that its answer carries the bonus. The selection
 * is set last, as if made before the field is mounted; 0 means that nothing is chosen yet.
 */
async function openSystem(campaignId: number, topPriority = false) {
  const { backend } = await setUpPayments({ payments: { isPaymentsBonusSelectorV2Enabled: true } })
  backend.patchPaymentSystem('depcard', { bonuses: [{ ...BONUS, topPriority }] })
  const deposit = useDepositStore()
  await deposit.loadDepositSystemInfo('depcard')
  useBonusStore().setBonusSelection(campaignId)
  return deposit
}

// The switch starts in the wrong position in both cases. Campaign 7 is among the system's bonuses,
// so a switch that was off must go on; campaign 8 is not, so a switch that was on must go off and
// the code must be empty.
test.each([
  { where: 'on a promotion’s page', campaignId: BONUS.campaignId, wasOn: false, sent: 'BIG' },
  { where: 'for a system that has others', campaignId: 8, wasOn: true, sent: '' },
])('after a choice $where, the switch says whether "$sent" is sent', async ({ campaignId, wasOn, sent }) => {
  const deposit = await openSystem(campaignId)
  useBonusStore().setWelcomeBonusState(wasOn)
  const field = mount(DepositBonusField, { props: { depositBonusList: deposit.depositBonusList } })
  await eventually(() => expect(field.find('[role=switch]').exists()).toBe(true))
  await flushPromises()
  expect(deposit.selectedBonusCode).toBe(sent)
  expect(field.get<HTMLInputElement>('[role=switch]').element.checked).toBe(!!sent)
})

// The bonus has top priority, so the first mount chooses it by itself. Only the second mount shows
// whether the customer's refusal is kept, because that is where the automatic choice could happen
// again.
test.each([
  // As the answer does that leads to the provider's page.
  { place: 'a later step', visit: (deposit: Deposit) => deposit.setOpenIn('new_window') },
  {
    place: 'the page about a bonus',
    // The last visited id must equal the opened system's, and the promotion page must be the
    // previous route: `isBackFromBonusPage` compares both. The system is loaded again on the way,
    // as a new visit would do.
    async visit(deposit: Deposit) {
      deposit.setLastVisitedDepositSystemId('depcard')
      const router = useAppRouter()
      router.addRoute({ name: RouteName.PROMOTION_DETAILS, path: '/promo', component: blankPage })
      await router.push('/promo')
      await deposit.loadDepositSystemInfo('depcard')
      await router.push('/deposits/depcard')
    },
  },
])('a bonus that was turned off stays off when the customer comes back from $place', async ({ visit }) => {
  const deposit = await openSystem(0, true)
  async function show() {
    const field = mount(DepositBonusField, { props: { depositBonusList: deposit.depositBonusList } })
    await eventually(() => expect(field.find('[role=switch]').exists()).toBe(true))
    await flushPromises()
    return field
  }
  const field = await show()
  expect(deposit.selectedBonusCode).toBe('BIG')
  await field.get('[role=switch]').setValue(false)
  field.unmount()
  await visit(deposit)
  await show()
  expect(deposit.selectedBonusCode).toBe('')
})

test('a bonus of the opened system stays chosen when the list of all bonuses did not load', async () => {
  const deposit = await openSystem(BONUS.campaignId)
  // The page renders no bonus field, so nothing but `usePaymentsBonuses` can touch the choice
  // here.
  const Page = defineComponent(() => {
    usePaymentsBonuses()
    return () => h('div')
  })
  // The composable acts in its updated hook, which a first mount does not run, so an update is
  // forced and awaited.
  mount(Page).vm.$forceUpdate()
  await nextTick()
  expect(deposit.selectedBonusCode).toBe('BIG')
})
