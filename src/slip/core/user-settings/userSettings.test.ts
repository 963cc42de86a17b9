/*
 * Tests the amount check by itself, then the settings stores and the notification switch against a
 * test back end. Each of the latter tests starts from a newly set up app, logs in where it needs a
 * customer, and can patch the back end's data or add a fault to an operation. Several start a save
 * without awaiting it, to look at what is shown before the answer and again after it.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { usePushNotificationsStore } from '@/stores/native/usePushNotificationsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import type { Backend } from '@backend/startBackend'
import { logIn } from '@testing/customerApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { createFakePushMessaging } from '@testing/native/fakePlugins'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { BetInputErrorKind, getFastBetInputError } from './getFastBetInputError'
import { useFastBetsStore } from './useFastBetsStore'
import { useSlipNotificationsSettings } from './useSlipNotificationsSettings'
import { useSlipUserSettings } from './useSlipUserSettings'

const { NONE, INVALID_INPUT, BELOW_MINIMUM, ABOVE_MAXIMUM } = BetInputErrorKind
/**
 * The code given to a fault comes back as the message of the rejected save.
 */
const BROKEN = { errorCode: 'BROKEN' }
let backend: Backend

// Number would read "5 " as 5, so that row depends on the digits check. 007 passes because leading
// zeros are digits, and 0 and 101 lie just outside the limits.
test.each([
  ['007', NONE],
  ['', INVALID_INPUT],
  ['1.5', INVALID_INPUT],
  ['5 ', INVALID_INPUT],
  ['0', BELOW_MINIMUM],
  ['101', ABOVE_MAXIMUM],
])('a required amount of "%s" between 1 and 100 gives %s', (input, error) => {
  expect(getFastBetInputError({ input, isRequired: true, min: 1, max: 100 })).toBe(error)
})

describe('against the back end', () => {
  beforeEach(async () => {
    ;({ backend } = await setUpApp())
    await feedBootAnswers()
  })

  // Reads the store anew on each call, so it gives the amounts in force at that moment.
  const amounts = () => useFastBetsStore().fastBetsOptions.map(({ value }) => value)

  async function openFastBets() {
    await logIn()
    useFastBetsStore().initFastBetInputValues()
    return useFastBetsStore()
  }

  // Returns the pending save instead of awaiting it, so a test can act while it is under way.
  function edit(texts: string[]) {
    useFastBetsStore().handleFastBetValuesChange(texts)
    return useFastBetsStore().handleFastBetValuesBlur()
  }

  test("a guest gets the site's fast bets for the currency", async () => {
    expect(amounts()).toEqual([5, 10, 25])
    // Leaves the site with amounts for another currency only, so the lookup finds no entry and
    // fast bets are off.
    backend.patchSiteConfig({ slip: { fastBets: { values: [{ currency: 'JPY', values: [500] }] } } })
    await useSiteConfigStore().updateSiteConfigSettings()
    expect(useFastBetsStore()).toMatchObject({ isFastBetsEnabled: false, fastBetsOptions: [] })
  })

  test('only valid fast bets are saved', async () => {
    const store = await openFastBets()
    // The invalid x falls back to the saved 10, which gives [5, 10, 25] again, so there is nothing
    // to send.
    await edit(['5', 'x', '25'])
    expect(backend.inputsOf('doSaveFastBets')).toEqual([])
    await edit(['007', 'x', '25'])
    // The first item stays marked as changed because 007 was compared with 5 when the field was
    // left, before the save.
    expect(store).toMatchObject({
      fastBetsSaved: true,
      fastBetInputItems: [{ changed: true }, { error: INVALID_INPUT, changed: false }, { changed: false }],
    })
    await useUserStore().loadCustomerData()
    expect(amounts()).toEqual([7, 10, 25])
  })

  test('a refused save puts the old amounts back', async () => {
    const store = await openFastBets()
    // Only the back end learns of the maximum of 30. The store still checks against the limits it
    // loaded at login, so 50 gets past it and the server refuses it.
    backend.patchCustomerData({ fastBets: { enabled: true, values: [5], minValue: 1, maxValue: 30, showMax: true } })
    const saving = edit(['50', '10', '25'])
    expect(amounts()).toEqual([50, 10, 25])
    await saving
    // The list from before the save comes back, not the single amount the back end was patched
    // with.
    expect(amounts()).toEqual([5, 10, 25])
    expect(store).toMatchObject({ fastBetsSaved: false, fastBetInputItems: [{ value: '5' }, {}, {}] })
  })

  test('a refused save leaves the amount that is being typed', async () => {
    const store = await openFastBets()
    backend.addFault({ operation: 'doSaveFastBets', error: BROKEN })
    const saving = edit(['6', '10', '25'])
    // Typed while [6, 10, 25] is being saved. When that fails, 6 still matches the refused amount
    // and turns back to 5, but 15 does not match 10 and stays.
    store.handleFastBetValuesChange(['6', '15', '25'])
    await expect(saving).rejects.toThrow('BROKEN')
    expect(store.fastBetInputItems.map(({ value }) => value)).toEqual(['5', '15', '25'])
  })

  test('when overlapping saves fail, the amounts from before the first come back', async () => {
    await openFastBets()
    backend.addFault({ operation: 'doSaveFastBets', error: BROKEN })
    // The second save starts while [6, 10, 25] is only on show. Falling back to that list would
    // leave a 6 that the server never took.
    const outcomes = await Promise.allSettled([edit(['6', '10', '25']), edit(['6', '11', '25'])])
    expect(outcomes).toMatchObject([{ status: 'rejected' }, { status: 'rejected' }])
    expect(amounts()).toEqual([5, 10, 25])
  })

  test('the maximum switch is saved, and springs back on a failure', async () => {
    const store = await openFastBets()
    await store.handleFastBetMaxSwitch()
    await useUserStore().loadCustomerData()
    backend.addFault({ operation: 'doSaveShowMaxFastBet', error: BROKEN })
    // The first switch was saved as off and loaded again, so this one shows on until the fault
    // turns it back.
    const switching = store.handleFastBetMaxSwitch()
    expect(store.fastBetsShowMax).toBe(true)
    await expect(switching).rejects.toThrow('BROKEN')
    expect(store.fastBetsShowMax).toBe(false)
  })

  test('the standard stake is saved on leaving its input, while it is switched on and valid', async () => {
    await logIn()
    const settings = useSlipUserSettings()
    async function type(text: string) {
      settings.onStandardBetInput(text)
      await settings.onStandardBetBlur()
    }

    // The standard stake is still switched off, so this text is checked but not saved. Switching
    // it on afterwards does not send the text either, which is why the amount is still null.
    await type('20')
    await settings.saveBetSlipConfiguration({ useStandardBet: true })
    expect(settings).toMatchObject({ useStandardBet: true, standardBetAmount: null, standardBetAmountIsSaved: false })
    await type('20')
    expect(settings).toMatchObject({ standardBetAmount: 20, standardBetAmountIsSaved: true })
    await type('1001')
    expect(settings).toMatchObject({ standardBetAmount: 20, standardBetInputErrorKind: ABOVE_MAXIMUM })
    // Number turns the empty text into 0, which differs from the saved 20 and is therefore sent.
    await type('')
    expect(backend.inputsOf('saveBetSlipConfiguration').at(-1)).toMatchObject({ standardBetAmount: 0 })
  })

  test("a guest saves nothing, and a failed save ends with the server's values", async () => {
    const settings = useSlipUserSettings()
    backend.addFault({ operation: 'saveBetSlipConfiguration', error: BROKEN })
    // Has to return before any request is made, or the fault would reject it and end the test
    // here.
    await settings.saveBetSlipConfiguration({ showSlipOnFirstAdded: false })
    await logIn()
    const saving = settings.saveBetSlipConfiguration({ showSlipOnFirstAdded: false })
    expect(settings.showSlipOnFirstAdded).toBe(false)
    await expect(saving).rejects.toThrow('BROKEN')
    // The value comes from the reload that follows the failed save.
    expect(settings.showSlipOnFirstAdded).toBe(true)
  })

  test('confirming the overlay enables pushes and then the reminder; a refusal saves nothing', async () => {
    vi.stubGlobal('dataLayer', [])
    const pushMessaging = createFakePushMessaging()
    // Only the first request for permission is refused; the second confirmation below falls back
    // to the fake's usual answer.
    pushMessaging.requestPermission.mockResolvedValueOnce(false)
    Object.assign(globalThis.NativePlugins ?? {}, { pushMessaging })
    await logIn()
    const notifications = useSlipNotificationsSettings()
    notifications.showEnablePushOverlay()

    await notifications.onPushOverlayConfirm()
    expect([notifications.isPushRefused.value, notifications.isEnablePushOverlayVisible.value]).toEqual([true, true])
    expect(backend.pushStateOf()).toMatchObject({
      hasConsent: false,
      settings: { isForgottenCouponPushEnabled: false },
    })

    await notifications.onPushOverlayConfirm()
    expect(backend.pushStateOf()).toMatchObject({ hasConsent: true, settings: { isForgottenCouponPushEnabled: true } })
    expect(notifications.isForgottenCouponPushEnabled.value).toBe(true)
    expect(notifications.isEnablePushOverlayVisible.value).toBe(false)
    // The single entry also shows that the refused attempt logged nothing.
    expect(dataLayerEntries('actionButton')).toMatchObject([{ event_action: 'Allow slip push notification' }])
    // Withdrawing the permission turns the switch off on screen, though the saved setting is not
    // touched.
    usePushNotificationsStore().isAllowed = false
    expect(notifications.isForgottenCouponPushEnabled.value).toBe(false)
  })
})
