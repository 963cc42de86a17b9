/*
 * Checks how the FAQ splits its questions, and which login state the goals of the FAQ and of the
 * tabs carry. The composables run inside a mounted component, and the goals are read back from the
 * analytics queue.
 */
import { expect, test } from 'vitest'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { queuedGoals, setUpAnalytics } from '@testing/setUpAnalytics'
import { useLandingSectionFaq } from './useLandingSectionFaq'
import { useLandingSectionSecond } from './useLandingSectionSecond'

const questions = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: index + 1, title: `Question ${index + 1}`, description: '' }))

// An odd count puts the extra question in the first column, a single question leaves the second
// empty, and no questions give two empty columns.
test.each([
  { count: 5, columns: [3, 2] },
  { count: 1, columns: [1, 0] },
  { count: 0, columns: [0, 0] },
])('$count questions make columns of $columns', async ({ count, columns }) => {
  await setUpAnalytics()
  const { faqListFirst, faqListSecond } = mountKeptAlive(() => useLandingSectionFaq(() => questions(count))).result
  expect([faqListFirst.value.length, faqListSecond.value.length]).toEqual(columns)
})

// The FAQ reads the login state at each press, while the tabs read it once at setup. That is why
// both are mounted before the login: the tab pressed afterwards must still report a guest.
test('a login counts for the next question, but not for the tabs', async () => {
  await setUpAnalytics()
  const { openedItemId, toggleItem } = mountKeptAlive(() => useLandingSectionFaq(() => questions(4))).result
  const { setActiveSlide } = mountKeptAlive(useLandingSectionSecond).result
  toggleItem(2, 'Question 2')
  useAuthStore().setLoggedIn(true)
  toggleItem(4, 'Question 4')
  expect(openedItemId.value).toBe(4)
  // The second press on question 4 closes it, which brings the open id back to 0.
  toggleItem(4, 'Question 4')
  expect(openedItemId.value).toBe(0)
  setActiveSlide(1, 'Service')

  // An array must match in length too, so two entries for three presses also prove that closing
  // sends no goal.
  expect(queuedGoals('zFAQarticleVIP')).toMatchObject([
    { vip_program: { click_on_faq_item: 'non_auth', title_faq_item: 'Question 2' } },
    { vip_program: { click_on_faq_item: 'auth', title_faq_item: 'Question 4' } },
  ])
  expect(queuedGoals('zAdvantagesTabVIP')).toMatchObject([
    { vip_program: { click_on_tab: 'non_auth', title_tab: 'Service' } },
  ])
})
