/*
 * Runs the promotion details composables against a test backend and a router, and checks where
 * buttons lead, who empties the leaderboard, which requests go out and when dialogs close. Each
 * test gets its backend, store and router from setUpPromotions, and the composables are mounted
 * through mountKeptAlive. The outcome is read from the current route, from the store or from the
 * inputs that the backend has recorded. Where work goes on after navigation, eventually waits for
 * it.
 */
import { expect, test, vi } from 'vitest'
import { CouponType, PromoActionType, PromotionActionButtonType } from '@/api/enums/promotions'
import type { Promotion } from '@/api/types/promotions/promotions'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { PROMOS, promoPathOf } from '@backend/promotions/catalogue'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { usePromotionDetailsRoutePage } from './page/usePromotionDetailsRoutePage'
import { usePromotionDetailsCore } from './usePromotionDetailsCore'

type Action = 'doDeposit' | 'goToCustomLink' | 'goToBet' | 'goToPlayComplex'

/**
 * The type stands after the spread, so no case can replace it.
 */
const button = (more: Partial<Promotion['actionButton']>) => ({
  actionButton: { ...more, buttonType: PromotionActionButtonType.CUSTOM },
})
const counting = (countingType: CouponType) => ({
  promotionType: PromoActionType.COUPON,
  couponDetails: { countingType },
})

// The first case carries its setting into the path and actionId 7 into campaignId, while a coupon
// gets neither. The custom link loses amount=5, because a link to the deposits page is handed to
// doDeposit, which builds its own query. Of the two coupons for goToBet, the one that counts
// casino bets too leads to the casino and the other leads home.
test.each<[Action, Promotion, string]>([
  ['doDeposit', button({ settings: [{ key: 'paymentSystemId', value: 'card' }] }), '/deposits/card?campaignId=7'],
  ['doDeposit', counting(CouponType.SPORT_BET), '/deposits'],
  ['goToCustomLink', button({ customLink: '/deposits?amount=5' }), '/deposits?campaignId=7'],
  ['goToBet', counting(CouponType.SPORT_BET), '/'],
  ['goToBet', counting(CouponType.SPORT_EGS_BET), '/casino'],
  ['goToPlayComplex', button({ settings: [{ key: 'categoryId', value: 'sport' }] }), '/promo'],
])('%s, case %#', async (action, fields, path) => {
  const { store, router } = await setUpPromotions()
  await router.push('/promo')
  store.setPromotions([{ actionUrl: 'offer', actionId: 7, ...fields }])
  // Makes the record just stored the open one, from which the actions read their button and type.
  store.setOpenedActiveUrl('offer')
  await mountKeptAlive(usePromotionDetailsCore).result[action]()
  expect(router.currentRoute.value.fullPath).toBe(path)
})

test('the board is emptied by its owner, and not by a button beside it', async () => {
  await setUpPromotions()
  const { actionUrl } = PROMOS.sportTournament
  const page = mountKeptAlive(() => usePromotionDetailsCore({ ownsLeaderBoard: true }))
  await Promise.all([
    page.result.loadPromotionDetails(actionUrl),
    page.result.getLeaderBoard({ actionUrl, id: actionUrl }),
  ])
  // The text is empty unless the promotion has loaded with both tournament dates, so this also
  // proves that the load is through.
  expect(page.result.currentPromoLeaderboardDate.value).toMatch(/: \S+ - \S+$/)

  // This instance is not an owner, so its unmount must leave the shared board alone. The witness
  // is mounted afterwards and sees what is left.
  mountKeptAlive(usePromotionDetailsCore).unmount()
  const { result: witness } = mountKeptAlive(usePromotionDetailsCore)
  expect(witness.haveLeaderBoard.value).toBe(true)
  page.unmount()
  expect(witness.haveLeaderBoard.value).toBe(false)
})

test('a page that is opened from the list does not ask for the customer’s own list', async () => {
  const { backend, router, store } = await setUpPromotions()
  store.setPromotions([])
  await router.push(promoPathOf(PROMOS.sportBonus))
  mountKeptAlive(usePromotionDetailsRoutePage)
  await eventually(() => expect(store.detailsStatus).toBe('ready'))
  // An array given to toMatchObject must also agree in length, so a second request for promotions
  // would fail here.
  expect(backend.inputsOf('getPromotions')).toMatchObject([{ categoryId: 'promo' }])
})

/**
 * Opens a promotion's page for a customer whose record is loaded, and returns once the details are
 * ready. The record matters to the nickname tests: participate offers a nickname only when it
 * knows the customer.
 */
async function openDetails(promo: (typeof PROMOS)[keyof typeof PROMOS]) {
  const setUp = await setUpPromotions()
  await Promise.all([useUserStore().loadCustomerData(), setUp.router.push(promoPathOf(promo))])
  const page = mountKeptAlive(usePromotionDetailsRoutePage).result
  await eventually(() => expect(setUp.store.detailsStatus).toBe('ready'))
  return { ...setUp, page }
}

test('the offers of a nickname and of the cashback close when another promotion is opened over them', async () => {
  const { page, router } = await openDetails(PROMOS.sportTournament)
  await page.buttonHandlers.participate()
  // Set by hand, so that both dialogs are open before the route changes.
  page.isCashbackInfoModal.value = true
  expect(page.isNicknameModal.value).toBe(true)
  await router.push(promoPathOf(PROMOS.sportBonus))
  await eventually(() => expect([page.isNicknameModal.value, page.isCashbackInfoModal.value]).toEqual([false, false]))
})

test('"Later" joins the tournament also while a reload has emptied the page', async () => {
  const { backend, page } = await openDetails(PROMOS.sportTournament)
  await page.buttonHandlers.participate()
  // Not awaited on purpose: joinAfterRequest has to run while the reload is still under way.
  const reload = page.reload()
  await Promise.all([page.joinAfterRequest(), reload])
  const { actionUrl } = PROMOS.sportTournament
  expect(backend.inputsOf('doButtonMutation')).toMatchObject([{ actionUrl, buttonType: 'PARTICIPATE' }])
})

test('nobody is asked for a nickname that their record, still to come, may hold', async () => {
  const { backend, page } = await openDetails(PROMOS.sportTournament)
  // Puts the customer back to a record that has not come. The request must then go out at once,
  // without the dialog.
  useCustomerDataStore().setCustomerData(null)
  await page.buttonHandlers.participate()
  expect(backend.inputsOf('doButtonMutation')).toHaveLength(1)
})

test('a customer who has waited for the start can join without opening the page again', async () => {
  const { backend, router, store } = await setUpPromotions()
  const { actionUrl } = PROMOS.sportBonus
  const startDateCountdown = Date.now()
  // Patched before the navigation, so that the first load already finds the button blocked.
  backend.patchPromotion(actionUrl, {
    isShowStartDateCountdown: true,
    isShowEndDateCountdown: false,
    isBlockParticipationButton: true,
    startDateCountdown,
  })
  await router.push(promoPathOf(PROMOS.sportBonus))
  const page = mountKeptAlive(usePromotionDetailsRoutePage).result
  await eventually(() => expect(store.detailsStatus).toBe('ready'))
  expect(page.buttonProperties.value).toMatchObject({ isDisabled: true, timestamp: startDateCountdown })

  // This changes the backend alone; the page learns of it through sendRequest.
  backend.patchPromotion(actionUrl, { isShowStartDateCountdown: false, isBlockParticipationButton: false })
  await page.sendRequest()
  expect(page.buttonProperties.value).toMatchObject({ isDisabled: false })
})

test('inside a host app the host opens the terms; a host with a bad flag is none', async () => {
  const { router } = await setUpPromotions()
  // The unknown return type allows the flag to become a string further down.
  const host = { isWebView: (): unknown => true, openTerms: vi.fn<(path: string) => void>() }
  vi.stubGlobal('NativeApp_Bridge', host)
  await useLandingButtonsClickHandlers().openTerms('KEY', 7, 'SBC')
  expect(host.openTerms).toHaveBeenCalledWith('/promoterms/KEY?campaignId=7&campaignType=SBC')
  // The route has not moved, since the host took the terms over.
  expect(router.currentRoute.value.path).toBe('/')

  // Only a real boolean counts as a flag, so the terms now open through the router.
  host.isWebView = () => 'yes'
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  await useLandingButtonsClickHandlers().openTerms('KEY', undefined, 'SBC')
  // Without a campaign id the query is left out altogether, the campaign type included.
  expect(router.currentRoute.value.fullPath).toBe('/promoterms/KEY')
})
