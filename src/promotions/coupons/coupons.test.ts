/*
 * Checks the coupon campaigns from the stage arithmetic up to the storage page. The first tests
 * pass a moment straight to pure functions; the later ones set up the app or a test backend and
 * run composables and components within it. Time is faked where a draw or a countdown must end
 * during the test. Several tests start an action, change something before it settles, and then
 * check that the late result does no harm.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { CouponCampaignState, ParticipationStepType, PromotionActionButtonType } from '@/api/enums/promotions'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { usePromotionNavigation } from '@/promotions/details/usePromotionNavigation'
import { useUserStore } from '@/stores/user/useUserStore'
import { PROMOS } from '@backend/promotions/catalogue'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { setUpApp } from '@testing/setUpApp'
import { findActiveStageByTranslation, findCouponCollectionStage, isCouponPromotionFinished } from './couponStages'
import PromoCouponBanner from './details/banner/PromoCouponBanner.vue'
import { usePromoCouponCountdownTimer } from './details/banner/usePromoCouponCountdownTimer'
import PromoCouponVideoCard from './details/broadcasts/PromoCouponVideoCard.vue'
import { usePromoCouponTaskCard } from './details/tasks/usePromoCouponTaskCard'
import { usePromoCouponWinnersSwiper } from './details/winners/usePromoCouponWinnersSwiper'
import { getHistoryStatus } from './my-coupons/historyStatus'
import { usePromoCouponMyCouponsModal } from './my-coupons/usePromoCouponMyCouponsModal'
import { usePromoCouponCard } from './storage/usePromoCouponCard'
import { usePromoCouponCouponsStorageRoutePage } from './storage/usePromoCouponCouponsStorageRoutePage'
import { usePromoCouponStore } from './usePromoCouponStore'

/**
 * Collection and draw alternate: each stage's draw ends 50 after its collection, and the next
 * collection ends 50 after that.
 */
const STAGES = [
  { stageNumber: 1, couponGenerationEnd: 100, translationEnd: 150 },
  { stageNumber: 2, couponGenerationEnd: 200, translationEnd: 250 },
  { stageNumber: 3, couponGenerationEnd: 300, translationEnd: 350 },
]

// The moments sit on the edges. At 150 the first draw is still on, as its end is inclusive, while
// collection has moved to stage 2. At 151 stage 2 is drawn too. At 350 no collection end lies
// ahead, so the last stage is returned, and the campaign is finished only at 351.
test.each([
  { now: 99, collecting: 1, drawn: 1, isFinished: false },
  { now: 150, collecting: 2, drawn: 1, isFinished: false },
  { now: 151, collecting: 2, drawn: 2, isFinished: false },
  { now: 350, collecting: 3, drawn: 3, isFinished: false },
  { now: 351, collecting: 3, drawn: 3, isFinished: true },
])('at $now stage $collecting collects and stage $drawn is drawn', ({ now, collecting, drawn, isFinished }) => {
  expect(findCouponCollectionStage(STAGES, now)?.stageNumber).toBe(collecting)
  expect(findActiveStageByTranslation(STAGES, now)).toBe(drawn)
  expect(isCouponPromotionFinished(STAGES, now)).toBe(isFinished)
})

test('a campaign without dates has no stage and is over', () => {
  // Without a `translationEnd` on the first stage the answer is 0, which is not a stage number but
  // the sign for none.
  expect(findActiveStageByTranslation([{ stageNumber: 1 }])).toBe(0)
  expect(isCouponPromotionFinished([])).toBe(true)
})

// The previous stage's collection ends at 200 and its draw at 250. So 199 lies before both, 320
// after both but before the final's own end, and 351 just past that end of 350.
test.each([
  [199, 'soon'],
  [320, 'current'],
  [351, 'default'],
])('at %i the final’s history card is %s', (now, status) => {
  const stage = { stageNumber: 3, translationEnd: 350 }
  expect(getHistoryStatus({ stage, previous: STAGES[1], isLastStage: true }, now)).toBe(status)
})

test('the countdown ends at the start, after the last collection and after the last draw', async () => {
  await setUpApp()
  vi.useFakeTimers()
  // The device's clock runs ahead.
  ServerDate.setServerTime(Date.now() - 3 * HOUR_MS)
  const now = ServerDate.now()
  // Counted from `now`, the start is at 2 seconds, the collection ends at 5 seconds and the draw
  // at 4 minutes.
  const stages = [{ couponGenerationEnd: now + 5000, translationEnd: now + 4 * MINUTE_MS }]
  const onEnd = vi.fn<() => void>()
  const { result } = mountKeptAlive(() =>
    usePromoCouponCountdownTimer({ stages, startDate: now + 2000, isPromoCouponStarted: false }, onEnd),
  )

  // The time column holds steps, not totals: they add up to 1, 2, 5, 185 and 245 seconds. `onEnd`
  // is due at 2 and 5 seconds and one millisecond after the 4 minutes, hence 0, 1, 2, 2 and 3
  // calls. The countdown hides from 5 seconds on, since it then has nothing to count to.
  for (const [time, ends, isCounting] of [
    [1000, 0, true],
    [1000, 1, true],
    [3000, 2, false],
    [3 * MINUTE_MS, 2, false],
    [MINUTE_MS, 3, false],
  ] as const) {
    // The async variant also lets promises and Vue's watchers run between timers, so the calls are
    // there to be counted.
    await vi.advanceTimersByTimeAsync(time)
    expect([onEnd.mock.calls.length, result.isCountdownShown.value]).toEqual([ends, isCounting])
  }
  expect(result.isFinished.value).toBe(true)
})

test('the store counts the current stage’s coupons, and a logout drops all that is the customer’s', async () => {
  const { backend } = await setUpPromotions()
  backend.grantCoupons(PROMOS.draw.actionUrl, 6)
  const store = usePromoCouponStore()
  await Promise.all([store.loadCampaignCoupons(PROMOS.draw.id), store.loadCouponPrizes(PROMOS.closedDraw.id, 1, 'ALL')])
  expect([store.userTotalCoupons, store.userTotalSuperCoupons]).toEqual([6, 1])
  expect(store.couponPrizes?.prizes[0]?.isCurrentCustomerPrize).toBe(true)
  // Nothing in this test asks for the customer's list, so it is waited for. The grant matters to
  // its length: the storage test below grants nothing and expects one campaign.
  await eventually(() => expect(store.customerCoupons).toHaveLength(2))

  await useUserStore().logout()
  // The lists go back to undefined, meaning not loaded, while the total falls to 0.
  expect([store.customerCoupons, store.couponPrizes, store.userTotalCoupons]).toEqual([undefined, undefined, 0])
})

// The two cases differ only in the promotion's button type, so the loading state can come from
// nothing else.
test.each([
  { buttonType: PromotionActionButtonType.PARTICIPATE, isLoading: false },
  { buttonType: PromotionActionButtonType.PARTICIPATION_PROCESSING, isLoading: true },
])(
  'the step to join waits while the promotion’s button is $buttonType: $isLoading',
  async ({ buttonType, isLoading }) => {
    await setUpPromotions()
    const { result } = mountKeptAlive(() =>
      usePromoCouponTaskCard(
        {
          promotion: { actionButton: { buttonType } },
          type: ParticipationStepType.CONFIRMATION,
          completed: false,
          isPrevStepCompleted: true,
          position: '2/4',
          isPromoCouponStarted: true,
        },
        () => {},
      ),
    )
    expect(result.button.value.isLoading).toBe(isLoading)
  },
)

test('a draw that ends while the page is open shows its winners on the next tap, and before that a lost list its date', async () => {
  const { backend } = await setUpPromotions()
  // The fault is used up by the first prize request, so the later ones get a real answer.
  backend.addFault({ operation: 'getCouponCampaignPrizes', error: { errorCode: 'BROKEN' }, times: 1 })
  // Timers stay real so that `eventually` can go on waiting; only the clocks are faked, and they
  // also move along with real time.
  vi.useFakeTimers({ toFake: ['Date', 'performance'], shouldAdvanceTime: true })
  const drawEnd = Date.now() + HOUR_MS
  const { result } = mountKeptAlive(() =>
    usePromoCouponWinnersSwiper({
      stages: [1, 2].map((stageNumber) => ({ stageNumber, couponGenerationEnd: drawEnd, translationEnd: drawEnd })),
      couponsCampaignId: PROMOS.closedDraw.id,
      hasPrizes: false,
      currentStageNumber: 1,
      isLastStageFinished: false,
      hasSuperCoupons: false,
    }),
  )
  // The failed request ends in the stub, not in an error state.
  await eventually(() => expect(result.results.value).toEqual({ status: 'ready', isStub: true }))
  // Opening the tab again before the draw's end must still give the stub, which shows that the
  // change below comes from the time.
  await result.onChangeTab(1)
  expect(result.results.value.isStub).toBe(true)

  // The extra millisecond counts: a moment has passed only when the clock is strictly beyond it.
  vi.advanceTimersByTime(HOUR_MS + 1)
  await result.onChangeTab(1)
  expect(result.results.value).toEqual({ status: 'ready', isStub: false })
})

// A single prize is shown by its name, while seven are summed up as "5+ prizes". "Show coupons"
// appears in the cases where the customer has coupons and a prize.
test.each([
  { couponCount: 0, prizes: 0, isClosed: false, values: [0], buttons: ['Take part'] },
  { couponCount: 0, prizes: 0, isClosed: true, values: ['No win'], buttons: ['See the results'] },
  { couponCount: 9, prizes: 1, isClosed: true, values: ['Cup', 'Won'], buttons: ['See my prize', 'Show coupons'] },
  {
    couponCount: 9,
    prizes: 7,
    isClosed: true,
    values: ['5+ prizes', 'Won'],
    buttons: ['See my prize', 'Show coupons'],
  },
])('a campaign’s card reads $values', async ({ couponCount, prizes, isClosed, values, buttons }) => {
  await setUpPromotions()
  const coupon = {
    campaignId: 1,
    state: isClosed ? CouponCampaignState.CLOSED : CouponCampaignState.ACTIVE,
    couponCount,
    hasPrizes: prizes > 0,
    stages: [{ stageNumber: 1, prizes: Array.from({ length: prizes }, () => ({ name: 'Cup' })) }],
  }
  const { result } = mountKeptAlive(() => usePromoCouponCard({ coupon }, () => {}))
  // Labels and values are waited for because the card may not have its final texts right after
  // mounting.
  await eventually(() => expect(result.buttons.value.map(({ label }) => label)).toEqual(buttons))
  await eventually(() => expect(result.rows.value.map(({ value }) => value)).toEqual(values))
})

test('a broadcast gets its frame when it comes near the screen, but a script’s address gets none', async () => {
  await setUpApp()
  const observers: ((entries: object[]) => void)[] = []
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      /**
       * Keeps the callback so that the test can report an intersection itself; observing does
       * nothing.
       */
      constructor(report: (entries: object[]) => void) {
        observers.push(report)
      }
      observe() {}
      unobserve() {}
    },
  )
  // The leading space and the capitals are deliberate test data. URL parsing strips the space and
  // ignores the case of the scheme, so a plain comparison with "javascript:" would miss this
  // address.
  const views = ['https://videos.example/1', ' JavaScript:alert(1)'].map((translationUrl) => {
    const stage = { translationStart: 1, translationEnd: 2, translationUrl }
    const view = mount(PromoCouponVideoCard, { props: { stage, isFinalStage: true, hasSuperCoupons: false } })
    onTestFinished(() => view.unmount())
    return view
  })
  const countFrames = () => views.map((view) => view.findAll('iframe').length)
  // No frame may exist before the cards are reported as near the screen, not even for the ordinary
  // address.
  expect(countFrames()).toEqual([0, 0])

  const entries = views.map((view) => ({
    target: view.find('.video__screen').element,
    isIntersecting: true,
    intersectionRatio: 1,
  }))
  // Both cards are reported as fully visible, so the address is the one thing that can keep the
  // second without a frame.
  for (const report of observers) report(entries)
  // Vue updates the DOM asynchronously, so the frames can be counted only after this tick.
  await nextTick()
  expect(countFrames()).toEqual([1, 0])
})

// `isCouponPromotionFinished` answers true for an empty list, so the banner has to tell a campaign
// without details from one that is over.
test('a campaign that cannot be read is not called finished', async () => {
  await setUpApp()
  const promotion = { name: 'Draw', couponDetails: null }
  const view = mount(PromoCouponBanner, { props: { promotion, isPromoCouponStarted: false } })
  onTestFinished(() => view.unmount())
  expect(view.find('.banner--over').exists()).toBe(false)
})

test('"Get coupons" does not call the customer back from the next page', async () => {
  const { router } = await setUpPromotions()
  // Left without `await` on purpose: the customer moves to another page while the opening is still
  // under way, and the test then waits for it to finish.
  const opening = mountKeptAlive(usePromotionNavigation).result.goToBet(PROMOS.draw.actionUrl)
  await router.push('/promo')
  await opening
  expect(router.currentRoute.value.path).toBe('/promo')
})

test('"Get coupons" leaves a customer who has closed the coupons meanwhile on the storage page', async () => {
  const { router } = await setUpPromotions()
  await router.push('/promo')
  const store = usePromoCouponStore()
  const { result } = mountKeptAlive(usePromoCouponCouponsStorageRoutePage)
  await eventually(() => expect(store.customerCoupons).toHaveLength(1))
  result.showModal(PROMOS.closedDraw.id)
  const opening = result.getCoupons()
  // Closes the coupons while `getCoupons` is still pending. When it settles, the route must be
  // unchanged.
  store.setIsMyCouponsModalShown(false)
  await opening
  expect(router.currentRoute.value.path).toBe('/promo')

  // The same steps without closing lead to the casino page, which proves that the first half
  // stayed because of the closing and not because navigation never works.
  result.showModal(PROMOS.closedDraw.id)
  await result.getCoupons()
  expect(router.currentRoute.value.path).toBe('/casino')
})

test('the customer’s coupons show even when the promotion’s details are refused', async () => {
  const { backend } = await setUpPromotions()
  backend.grantCoupons(PROMOS.draw.actionUrl, 2)
  // The campaign id is the real one, while the action url is meant to lead to no details, so the
  // two granted coupons must not depend on the details arriving.
  const promotion = { campaignId: PROMOS.draw.id, state: CouponCampaignState.ACTIVE, promotion: { actionUrl: 'gone' } }
  const { result } = mountKeptAlive(() => usePromoCouponMyCouponsModal({ promotion }, () => {}))
  await eventually(() => expect(result.coupons.value).toHaveLength(2))
})
