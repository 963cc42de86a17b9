/*
 * Tests the onboarding store and its composable against a fake backend: who gets no tutorial, how
 * it follows a kept-alive page, and what a late or failed answer does. openEvent() brings the app
 * to an open event page, after which a test either drives the store directly or mounts the
 * composable and lets the page's activity drive it.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useSportlineEventDetailsDataStore } from '@/sportline/data/event-details/useSportlineEventDetailsDataStore'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { EVENTS } from '@backend/line/fixtures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { useBetBuilderOnboarding } from './useBetBuilderOnboarding'
import { useBetBuilderOnboardingStore } from './useBetBuilderOnboardingStore'

/**
 * The defaults describe the case in which the tutorial appears: a logged-in customer without the
 * mark, the feature on, the featured event. A test overrides just the condition that it is about.
 */
async function openEvent({ id = EVENTS.featured.id, isGuest = false, isShown = false, isEnabled = true } = {}) {
  const { backend } = await setUpApp()
  backend.patchSiteConfig({ sportLine: { betBuilderUiEnabled: isEnabled } })
  backend.patchCustomerConfig({ IS_BETBUILDER_ONBOARDING_SHOWN: isShown })
  await feedBootAnswers()
  if (!isGuest) await logIn()

  const details = useSportlineEventDetailsDataStore()
  details.setPageIdentifier({ sportFamily: '', sportEventId: String(id) })
  details.setRawSportEventDetails(await useSportlineApiService().getEventDetails({ id }))
  return { backend, store: useBetBuilderOnboardingStore() }
}

test.each([{ isGuest: true }, { isShown: true }, { isEnabled: false }, { id: EVENTS.live.id }])(
  'there is no tutorial with %o',
  async (situation) => {
    const { store } = await openEvent(situation)
    // The slide is loaded first, so that show() is refused by the store's conditions and not for
    // want of a slide.
    await store.loadSlide()
    store.show()
    expect(store.isModalVisible).toBe(false)
  },
)

test('the tutorial leaves with its page and comes back with it, until it is closed', async () => {
  const { backend, store } = await openEvent()
  const page = mountKeptAlive(useBetBuilderOnboarding)
  await eventually(() => expect(store.isModalVisible).toBe(true))
  await page.park()
  expect(store.isModalVisible).toBe(false)
  await page.show()
  await eventually(() => expect(store.isModalVisible).toBe(true))

  await page.result.close()
  // close() has already saved the mark and reloaded the customer, so this second call returns
  // early. That is why one saved input is expected below.
  await store.markShown()
  expect([store.isModalVisible, store.isVisible]).toEqual([false, false])
  // The page was shown twice but asked once, because the store keeps the slide's content.
  expect(backend.inputsOf('getOnboarding')).toMatchObject([{ id: 'betbuilder', withSlides: true }])
  expect(backend.inputsOf('setAdditionalPropsUser')).toHaveLength(1)
  page.unmount()
})

test('a slide that arrives after the page was left opens nothing', async () => {
  const { backend, store } = await openEvent()
  backend.addFault({ operation: 'getOnboarding', hold: true })
  const page = mountKeptAlive(useBetBuilderOnboarding)
  // Waiting for the held request makes sure that the page is left while loadSlide() is still
  // pending.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  page.unmount()
  backend.release()
  await eventually(() => expect(store.slide.content).not.toBe(''))
  // The content is set inside loadSlide(); the composable's code after the await runs later, and a
  // wrong show() would go unnoticed without this flush.
  await flushPromises()
  expect(store.isModalVisible).toBe(false)
})

test('a failed fetch changes nothing, and the next one may succeed', async () => {
  const { backend, store } = await openEvent()
  backend.addFault({ operation: 'getOnboarding', times: 1, error: { errorCode: 'TECHNICAL_ERROR' } })
  // The rejection leaves the content empty, so the next loadSlide() sends a new request instead of
  // returning early.
  await expect(store.loadSlide()).rejects.toThrow()
  store.show()
  expect(store.isModalVisible).toBe(false)

  await store.loadSlide()
  store.show()
  expect(store.isModalVisible).toBe(true)
})
