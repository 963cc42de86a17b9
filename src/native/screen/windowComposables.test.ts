/*
 * Mounts each composable in a component and drives it with DOM events, checking what it reports at
 * once and after each event.
 */
import { expect, test, vi } from 'vitest'
import { installFakeShell } from '@testing/installFakeShell'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useDocumentDimensionSafeSubscribe } from './useDocumentDimensionSafeSubscribe'
import { useWindowOrientationChange } from './useWindowOrientationChange'

test('a turn of the screen is reported only while the component is shown', async () => {
  // A real `EventTarget` lets the test dispatch `change` to whatever listener the composable
  // registers.
  const orientation = Object.assign(new EventTarget(), {
    type: 'landscape-primary' as const,
    lock: async () => {},
    unlock() {},
  })
  installFakeShell({ plugins: { orientation } })
  const onTurn = vi.fn()
  const screen = await mountKeptAlive(() => useWindowOrientationChange(onTurn))
  const turn = new Event('change')
  orientation.dispatchEvent(turn)
  await screen.park()
  orientation.dispatchEvent(new Event('change'))
  expect(onTurn.mock.calls).toEqual([['landscape-primary', turn]])
})

test('the document is measured at once and after a resize', async () => {
  const clientWidth = vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(390)
  // An empty object replaces the whole default options, so `debounce` is undefined instead of 100,
  // and the width must go from 390 to 844 right after the event, without a wait.
  const { result } = await mountKeptAlive(() => useDocumentDimensionSafeSubscribe({}))
  expect(result.clientDimension.value.clientWidth).toBe(390)
  clientWidth.mockReturnValue(844)
  window.dispatchEvent(new Event('resize'))
  expect(result.clientDimension.value.clientWidth).toBe(844)
})
