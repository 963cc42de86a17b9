/*
 * Runs `useCloseOnBack` against a real router and the browser's history, with two open layers over
 * the third entry. Steps back must close the layers from the top down while the address stays, and
 * the application's own moves must close nothing. The later tests send the shell's `backbutton`
 * event instead, also to a page that is parked.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { useRouterStore } from '@/routing/useRouterStore'
import { eventually } from '@testing/eventually'
import { mountIntoParkedPage, mountKeptAlive } from '@testing/mountKeptAlive'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useCloseOnBack } from './useCloseOnBack'

/** Two layers over the third page of the history. */
async function setUp() {
  const { app } = await setUpApp()
  const router = await setUpRouter(app, (routes) => {
    for (const name of ['one', 'two']) routes.addDefaultRoute({ name, path: `/${name}`, component: blankPage })
  })
  await router.push('/one')
  await router.push('/two')
  const [lower, upper] = [ref(true), ref(true)]
  // Outside a component nothing counts as parked. Stopping the scope runs the watchers' cleanup,
  // which takes the layers and their shell listeners away again.
  const scope = effectScope()
  scope.run(() => [lower, upper].forEach((isOpen) => useCloseOnBack(() => (isOpen.value = false), isOpen)))
  onTestFinished(() => scope.stop())
  return { router, openLayers: () => [lower.value, upper.value] }
}

test('each step back closes the top layer unseen by the router, and then leaves the page', async () => {
  const { router, openLayers } = await setUp()
  const guard = vi.fn()
  router.beforeEach(guard)
  for (const expected of [
    [true, false],
    [false, false],
  ]) {
    history.back()
    await eventually(() => expect(openLayers()).toEqual(expected))
  }
  // The undo moves forward instead of pushing, so the history still holds the start page, `/one`
  // and `/two`.
  expect([location.hash, history.length, useRouterStore().isPopStateDetected]).toEqual(['#/two', 3, false])
  expect(guard).not.toHaveBeenCalled()

  history.back()
  await eventually(() => expect(router.currentRoute.value.path).toBe('/one'))
})

test('a jump over several entries is undone whole', async () => {
  const { openLayers } = await setUp()
  // `takeBackPress` goes forward one entry per "popstate" and remembers the pressed layer
  // meanwhile: two steps forward, then one close.
  history.go(-2)
  await eventually(() => expect(openLayers()).toEqual([true, false]))
  expect(location.hash).toBe('#/two')
})

test("the application's own step back, and a step forward, close nothing", async () => {
  const { router, openLayers } = await setUp()
  // This move is noted as `ownTarget`, so it passes the open layers and reaches the router.
  await router.backAsync()
  expect(router.currentRoute.value.path).toBe('/one')
  history.forward()
  await eventually(() => expect(router.currentRoute.value.path).toBe('/two'))
  expect(openLayers()).toEqual([true, true])
})

test("the shell's back button closes one layer a press", async () => {
  const { openLayers } = await setUp()
  document.dispatchEvent(new Event('backbutton'))
  await nextTick()
  expect(openLayers()).toEqual([true, false])
})

test.each([
  { layer: 'A layer', mount: mountKeptAlive },
  { layer: 'A layer that opens late', mount: mountIntoParkedPage },
])('$layer in a parked page leaves the back button to the page on show', async ({ mount }) => {
  await setUpApp()
  const close = vi.fn()
  const { park, show } = await mount(() => useCloseOnBack(close))
  // The counts add up over both moves: no call while parked, one after the page is shown again.
  for (const [move, presses] of [
    [park, 0],
    [show, 1],
  ] as const) {
    await move()
    document.dispatchEvent(new Event('backbutton'))
    expect(close).toHaveBeenCalledTimes(presses)
  }
})
