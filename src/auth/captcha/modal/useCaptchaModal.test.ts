/*
 * Checks when useCaptchaModal closes its dialog and with what value. Fake timers step through the
 * delays, and the emitted closes are collected in a list, so the tests can tell both the moment
 * and the number of closes.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCaptchaModal } from './useCaptchaModal'

/**
 * Only the values of button-click events are kept, in order. The other events, such as
 * challenge-is-closed, are ignored.
 */
function setUp() {
  const closedWith: unknown[] = []
  const emit = (event: string, payload?: { value?: unknown }) => {
    if (event === 'button-click') closedWith.push(payload?.value)
  }
  const { result: modal, unmount } = mountKeptAlive(() => useCaptchaModal(() => 'dialog', emit))
  return { modal, unmount, closedWith }
}

beforeEach(() => {
  setActivePinia(createPinia())
  vi.useFakeTimers()
})
// A challenge left in the body would count as visible in the next test and delay its close.
afterEach(() => {
  vi.useRealTimers()
  document.body.replaceChildren()
})

// Without a challenge, one wait of 500 ms is enough. The second row's frame matches the default
// selector and has the two parents that the visibility check climbs. It is never removed, so the
// close comes after the second wait, at 1000 ms, although the challenge is still there.
test.each([
  { challenge: '', delay: 500 },
  { challenge: '<div><div><iframe srcdoc="" src="about:blank#bframe"></iframe></div></div>', delay: 1000 },
])('a token closes the modal after $delay ms, and the dismissal that follows it is dropped', ({ challenge, delay }) => {
  const { modal, closedWith } = setUp()
  document.body.insertAdjacentHTML('beforeend', challenge)
  modal.onVerify({ captchaResponse: 'token' })
  modal.onChallengeClosed()

  vi.advanceTimersByTime(delay - 1)
  expect(closedWith).toEqual([])
  vi.advanceTimersByTime(1)
  expect(closedWith).toHaveLength(1)
  vi.runAllTimers()
  expect(closedWith).toEqual([{ captchaResponse: 'token' }])
})

// The dismissal is due at 500 ms. The token at 100 ms cancels it and sets its own close for 600
// ms.
test('a token counts also when its challenge closes first', () => {
  const { modal, closedWith } = setUp()
  modal.onChallengeClosed()
  vi.advanceTimersByTime(100)
  modal.onVerify({ captchaResponse: 'token' })
  vi.runAllTimers()
  expect(closedWith).toEqual([{ captchaResponse: 'token' }])
})

test('a modal that has gone closes no other dialog', () => {
  const { modal, unmount, closedWith } = setUp()
  modal.onError(new Error('Expired'))
  unmount()
  vi.runAllTimers()
  expect(closedWith).toEqual([])
})
