/*
 * Checks the referral pages against a test backend, above all what happens when an answer comes
 * after the customer has moved on. Most cases hold an operation at the backend, act while it is
 * held, and then look at the route, the page or the recorded requests. Each test begins with
 * setUp, which builds the app, an invitation, the site settings, a login and a router.
 */
import { mount } from '@vue/test-utils'
import { noop } from 'lodash-es'
import { expect, test, vi } from 'vitest'
import { defineComponent, nextTick } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ProgramParticipationStatus, ProgramRewardType } from '@/api/enums/referral'
import type { ReferralRecord } from '@/api/types/gamification/referral'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import KButton from '@/ui-kit/buttons/KButton.vue'
import VButton from '@/ui-kit/buttons/VButton.vue'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { expectPage } from '@testing/routing/sampleRoutes'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useReferralBonusRoutePage } from './bonus/useReferralBonusRoutePage'
import ReferralProgramMemberItem from './friends/ReferralProgramMemberItem.vue'
import VReferralProgramSelectBonus from './friends/VReferralProgramSelectBonus.vue'
import ReferralProgramPopupPanel from './popup/ReferralProgramPopupPanel.vue'
import ReferralProgramRoutePage from './programme/ReferralProgramRoutePage.vue'
import { useReferralProgramRoutePage } from './programme/useReferralProgramRoutePage'
import { ReferralProgramViewMode } from './referralViews'
import VReferralProgramStep from './steps/VReferralProgramStep.vue'
import { useReferralProgramStore } from './useReferralProgramStore'

async function setUp() {
  const { app, backend } = await setUpApp()
  // The invitation comes before the login, so the customer's referral data has it from the first
  // request.
  backend.inviteCustomer(DEMO_CUSTOMER.login, SECOND_CUSTOMER.login)
  await useSiteConfigStore().updateSiteConfigSettings()
  await logIn()
  const router = await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({ name: RouteName.BONUSES, path: '/bonuses', component: blankPage }),
  )
  return { backend, router }
}

/**
 * Has no requirements, so no step counts as open and the reward as earned.
 */
const EARNED: ReferralRecord = {
  referralDetails: { customerId: '1', referralReward: { count: 25, rewardType: ProgramRewardType.FREESPIN } },
}

test.each([
  {
    from: 'the pop-up',
    press: () =>
      mount(ReferralProgramPopupPanel, { props: { referral: EARNED } })
        .findComponent(VButton)
        .trigger('click'),
  },
  {
    from: 'the bonus page',
    // A component that renders nothing is enough to run the composable and reach its returned
    // function through vm.
    press: () => mount(defineComponent({ setup: useReferralBonusRoutePage, render: () => null })).vm.goToBonuses(),
  },
])('the way from $from to the bonuses does not wait until the server has noted the press', async ({ press }) => {
  const { backend, router } = await setUp()
  backend.addFault({ operation: 'setAdditionalPropsUser', hold: true })
  // Not awaited, since the request it starts is held and never released in this test.
  void press()
  // One held call proves that the request was sent, so the route is checked while its answer is
  // still outstanding.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await expectPage(router, '/bonuses')
})

test('a reward that is granted after the customer has left the friend still shows the way to it', async () => {
  const { backend } = await setUp()
  const store = useReferralProgramStore()
  // No prefetch runs before a direct mount, so the store is filled by hand; otherwise the page
  // would stay in its loading state.
  await Promise.all([store.getAvailability(), store.getRefDetails()])
  const page = mount(ReferralProgramRoutePage)
  const openFriend = async (status: ProgramParticipationStatus) => {
    store.setViewMode(ReferralProgramViewMode.LIST)
    // The cards exist only after the list view has been rendered.
    await nextTick()
    const cards = page.findAllComponents(ReferralProgramMemberItem)
    // If no card has the status, nothing is clicked and the later expectations fail.
    await cards.find((card) => card.props('friend').status === status)?.trigger('click')
  }
  await openFriend(ProgramParticipationStatus.AVAILABLE)
  backend.addFault({ operation: 'doRewarding', hold: true })
  page.findComponent(VReferralProgramSelectBonus).vm.$emit('click')
  await eventually(() => expect(backend.heldCount()).toBe(1))

  // Going back to the list while the reward is held takes the details view away, so the answer has
  // to reach the page itself.
  store.setViewMode(ReferralProgramViewMode.LIST)
  await nextTick()
  backend.release()
  // The store stops choosing only after the released answer has been handled, and by then the
  // friend should be completed.
  await eventually(() => expect(store.isChoosingReward).toBe(false))
  await openFriend(ProgramParticipationStatus.COMPLETED)
  // The button is the way to the bonuses that a choice made during this visit opens up.
  expect(page.findComponent(KButton).exists()).toBe(true)
})

test('a friend whom the programme no longer holds keeps the view, as pending and with the conditions', async () => {
  await setUp()
  const store = useReferralProgramStore()
  await Promise.all([store.getAvailability(), store.getRefDetails()])
  const page = mount(ReferralProgramRoutePage)
  store.setViewMode(ReferralProgramViewMode.LIST)
  await nextTick()
  const card = page.findAllComponents(ReferralProgramMemberItem)[0]
  // Counted before the friend is removed, to compare with what the view still shows afterwards.
  const steps = card?.props('friend').requirements?.length
  await card?.trigger('click')
  // A new object without referrals stands for a programme that has dropped the friend while the
  // details are open.
  store.programDetails = { ...store.programDetails, referrals: [] }
  await nextTick()
  expect(page.text()).toContain(useI18n().$t('TOVU_REFERRAL_PENDING_HEADING'))
  // Keeps the next check from passing on an empty view, where 0 steps would equal 0 steps.
  expect(steps).toBeGreaterThan(0)
  expect(page.findAllComponents(VReferralProgramStep)).toHaveLength(steps ?? 0)
})

test('the pop-up goes as soon as it is closed', async () => {
  await setUp()
  const store = useReferralProgramStore()
  // Shows that the pop-up was due before the press, so the false below is an effect of closing it.
  expect(store.isPopupDue).toBe(true)
  void mount(ReferralProgramPopupPanel, { props: { referral: EARNED } })
    .findAllComponents(VButton)[1]
    ?.trigger('click')
  // Read with no await after the press, so the store must change within the click handler itself
  // and not after an answer.
  expect(store.isPopupDue).toBe(false)
})

test('a programme page that a logout has closed asks for nothing more', async () => {
  const { backend } = await setUp()
  const store = useReferralProgramStore()
  await Promise.all([store.getAvailability(), store.getRefDetails()])
  backend.addFault({ operation: 'getReferral', hold: true })
  // The spy still calls the real method. It has to be in place before the mount to record the
  // promise that the page waits for.
  const load = vi.spyOn(store, 'setProgramReferral')
  const setup = () => useReferralProgramRoutePage(noop)
  const page = mount(defineComponent({ setup, render: () => null }))
  // The page is now stopped inside setProgramReferral, just before the check of hasLeft.
  await eventually(() => expect(backend.heldCount()).toBe(1))

  // The unmount sets hasLeft before the logout and before the held answer is let go.
  page.unmount()
  await useUserStore().logout()
  backend.release()
  // Waits for the page's own promise, so that the code after its await gets its turn before the
  // check.
  await load.mock.results[0]?.value
  // Flushed first, so that a request still waiting in the client would be among the recorded
  // inputs.
  await useGraphqlClient()?.flush()
  expect(backend.inputsOf('setAdditionalPropsUser')).toEqual([])
})
