/*
 * Exercises the promotion details against a fake backend: the action button, the rating, the
 * nickname modal and the social links. Each test first builds the stores through setUpPromotions,
 * directly or by way of openPromotion, which also loads one catalogue record. Composables run
 * inside mountKeptAlive; components are mounted and then unmounted by onTestFinished. Results are
 * read from returned refs, emitted events, the store, the backend's recorded inputs and the
 * analytics data layer.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { getDataLayer } from '@/analytics/service/dataLayer'
import { PromotionActionButtonType } from '@/api/enums/promotions'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import VIcon from '@/ui-kit/icons/VIcon.vue'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { PROMOS } from '@backend/promotions/catalogue'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import PromotionDetailsSocials from './blocks/PromotionDetailsSocials.vue'
import { usePromotionButton } from './button/usePromotionButton'
import PromotionNicknameModal from './nickname/PromotionNicknameModal.vue'
import { usePromotionRate } from './rating/usePromotionRate'

const { CLAIM, EXCHANGE, GET_COUPON, ON_BONUS_WALLET, PARTICIPATE } = PromotionActionButtonType

/**
 * Gathers one field across the whole data layer in push order. Function entries and entries
 * without the field add nothing, so toEqual on the result also proves that no further report was
 * made.
 */
const reported = (field: string) =>
  getDataLayer().flatMap((entry) => (typeof entry === 'function' ? [] : (entry[field] ?? [])))

async function openPromotion(actionUrl: string) {
  const setUp = await setUpPromotions()
  await setUp.store.loadPromotionDetails(actionUrl)
  return setUp
}

// The value 50 shows where the amount goes: before the title for ON_BONUS_WALLET, after it for
// EXCHANGE, and nowhere for the other three. CLAIM emits nothing and still reports its press.
test.each([
  { buttonType: ON_BONUS_WALLET, label: /50\sTitle$/, events: ['on-bonus-wallet'], reports: ['ctaButton'] },
  { buttonType: EXCHANGE, label: /^Title .*50$/, events: ['exchange'], reports: ['ctaButton'] },
  { buttonType: GET_COUPON, label: /^Title$/, events: ['bet'], reports: ['ctaButton'] },
  { buttonType: CLAIM, label: /^Title$/, events: [], reports: ['ctaButton'] },
  { buttonType: PARTICIPATE, label: /^Title$/, events: ['participate'], reports: ['ctaButton', 'tournamentEnrolment'] },
])('a tournament’s $buttonType button emits $events', async ({ buttonType, label, events, reports }) => {
  await openPromotion(PROMOS.sportTournament.actionUrl)
  const emit = vi.fn<(event: string) => void>()
  const { result } = mountKeptAlive(() =>
    usePromotionButton({ buttonItem: { buttonType, title: 'Title', value: 50 } }, emit),
  )
  result.onClick()
  expect(result.buttonLabel.value).toMatch(label)
  // Flattening the calls would also bring out a second argument, so this checks that the event
  // name is emitted alone.
  expect(emit.mock.calls.flat()).toEqual(events)
  expect(reported('event')).toEqual(reports)
})

test('a rating outlives the wager’s progress, and releasing a like takes it back as a "Dislike"', async () => {
  const { backend, store } = await openPromotion(PROMOS.sportBonus.actionUrl)
  const { result } = mountKeptAlive(usePromotionRate)
  const likes = store.promotionLikes
  await result.handleLike()
  // Stores the opened record again with nothing but its address; the tick lets watchers run before
  // the pressed state is read.
  store.storePromotions([{ actionUrl: store.openedActionUrl }])
  await nextTick()
  expect([result.isLikePressed.value, store.promotionLikes]).toEqual([true, likes + 1])

  await result.handleLike()
  expect(store.promotionLikes).toBe(likes)
  // Pressing a pressed like sends null, not an opposite rating.
  expect(backend.inputsOf('doPromotionRate')).toMatchObject([{ rating: 'POSITIVE' }, { rating: null }])
  expect(reported('event_label')).toEqual(['Like', 'Dislike'])
})

test('a rating that is not "OK" is put back, and locks the buttons', async () => {
  const { backend, store } = await openPromotion(PROMOS.sportBonus.actionUrl)
  const { result } = mountKeptAlive(usePromotionRate)
  await result.handleLike()
  // Counted after the like, so the refused dislike has to restore the count with that like in it.
  const likes = store.promotionLikes
  backend.closeRatings()
  await result.handleDislike()
  expect([result.isLikePressed.value, store.promotionLikes, store.isRateButtonEnabled]).toEqual([true, likes, false])
})

test('the offer of a nickname closes when the session ends', async () => {
  await setUpPromotions()
  const view = mount(PromotionNicknameModal)
  onTestFinished(() => view.unmount())
  useAuthStore().setLoggedIn(false)
  // One close event, with no arguments.
  expect(view.emitted()).toEqual({ close: [[]] })
})

test('a social link to a script is left out, and an unknown network is not shown as another', async () => {
  await setUpPromotions()
  const socialLinks = [
    { name: 'vk', url: 'javascript:alert(1)' },
    { name: 'YouTube', url: 'https://social.example/' },
  ]
  const view = mount(PromotionDetailsSocials, { props: { promotion: { socialLinks } } })
  onTestFinished(() => view.unmount())
  expect(view.findAll('a').map((link) => link.attributes('href'))).toEqual(['https://social.example/'])
  // 'YouTube' is the unknown network here, and the globe stands in for it.
  expect(view.getComponent(VIcon).props('name')).toBe(CommonIconName.GLOBE)
})
