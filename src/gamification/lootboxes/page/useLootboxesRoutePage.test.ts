/*
 * Mounts the page's composable for order 1, which is kept as a closed box beforehand, and checks
 * when that box leaves the store's list. Both tests share the opening up to the prize step and
 * differ in whether the document is hidden at that moment.
 */
import { expect, test, vi } from 'vitest'
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useLootboxesRoutePage } from './useLootboxesRoutePage'

async function openBox() {
  const { backend, app } = await setUpApp()
  await logIn()
  await setUpRouter(app)
  backend.addLootbox(1)
  const store = useLootboxesStore()
  store.keepBox(1)
  mountKeptAlive(() => useLootboxesRoutePage(() => '1'))
  // Mounting clears nothing yet, since noteSeen() does not count LOADING as an end.
  expect(store.closedBoxes).toEqual([1])
  await eventually(() => expect(store.step).toBe('PRIZE'))
  return store
}

// The app may be closed at any time, and then nobody leaves the page.
test('a box no longer waits once its prize is on the screen', async () => {
  const store = await openBox()
  expect(store.closedBoxes).toEqual([])
})

test('a box whose prize came while the app was in the background waits until the customer is back', async () => {
  // Set before the box opens, because the page reads document.hidden at the moment the step
  // changes.
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  const store = await openBox()
  expect(store.closedBoxes).toEqual([1])
  hidden.mockRestore()
  document.dispatchEvent(new Event('resume'))
  expect(store.closedBoxes).toEqual([])
})
