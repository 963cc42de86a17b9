/*
 * Checks sharing from the filled-in address to the window that opens for it. The address cases
 * call the builder directly; the sheet cases install a fake shell whose plugin picks the callback,
 * then look at navigation, logging and the fallback window. The popup case drives the item's
 * polling with fake timers. Mocks are shared between cases, so their calls are cleared after each
 * one.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { findAppRouter } from '@/routing/useAppRouter'
import { installFakeShell } from '@testing/installFakeShell'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { getShareAddress } from './shareTarget'
import { useShareModal } from './useShareModal'
import { useVSocialSharingItem } from './useVSocialSharingItem'

vi.mock('@/routing/useAppRouter', () => {
  // Created once, so the `push` that a test inspects is the one the composable calls.
  const router = { push: vi.fn() }
  return { findAppRouter: () => router }
})

afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
  vi.unstubAllGlobals()
})

test.each([
  { name: 'VK', url: '?url=@u&text=@t&again=@u', title: 'A&B@d', address: '?url=a%20b&text=A%26B%40d&again=a%20b' },
  { name: 'Twitter', url: '?url=@u&hashtags=@h', address: '?url=a%20b' },
  { name: 'Twitter', url: '?url=@u&hashtags=@h', hashtags: 'bet,win', address: '?url=a%20b&hashtags=bet,win' },
  { name: 'Facebook', url: '?tag=@h', hashtags: 'bet,win', address: '?tag=%23bet' },
  { name: 'SMS', url: 'sms:?body=@u', address: 'sms:?body=a%20b' },
  { name: 'SMS', url: 'sms:?body=@u', userAgent: 'iPhone', address: 'sms:&body=a%20b' },
])('$name shares through $address', ({ address, userAgent = 'Android', ...parts }) => {
  vi.stubGlobal('navigator', { userAgent })
  expect(getShareAddress({ ...parts, urlForSharing: 'a b' })).toBe(address)
})

// A dismissed sheet is logged like a failure yet still navigates; only the other error opens the
// app's own window.
test.each([
  { error: undefined, navigations: 1 },
  { error: new DOMException('Dismissed', 'AbortError'), navigations: 1 },
  { error: new Error('Broken'), navigations: 0 },
])(
  'a share sheet that ends with $error leaves the screen $navigations times, or falls back',
  ({ error, navigations }) => {
    installFakeShell({ plugins: { sharing: { shareWithOptions: (_, done, fail) => (error ? fail(error) : done()) } } })
    const logError = vi.spyOn(logger, 'error').mockReturnValue()
    const { showShareModal, isShareModal } = useShareModal('HOME')
    showShareModal({ title: 'Join', url: 'https://example.com' })

    expect(findAppRouter()?.push).toHaveBeenCalledTimes(navigations)
    expect(logError).toHaveBeenCalledTimes(error ? 1 : 0)
    expect(isShareModal.value).toBe(navigations === 0)
  },
)

// This error reaches neither callback, so there is no fallback window while the first sheet is
// still open.
test('a second tap on an open share sheet is no failure', () => {
  const error = new DOMException('An earlier share has not yet completed.', 'InvalidStateError')
  installFakeShell({ plugins: { sharing: { shareWithOptions: (_options, _done, fail) => fail(error) } } })
  const { showShareModal, isShareModal } = useShareModal()
  showShareModal({ url: 'https://example.com' })
  expect(isShareModal.value).toBe(false)
})

test.each([
  {
    kind: 'browser window',
    popup: { closed: false },
    end: (popup: EventTarget) => Object.assign(popup, { closed: true }),
  },
  { kind: 'in-app browser', popup: {}, end: (popup: EventTarget) => popup.dispatchEvent(new Event('exit')) },
])('a second tap replaces the open $kind, whose closing is noticed once', (row) => {
  vi.useFakeTimers()
  const popup = Object.assign(new EventTarget(), row.popup, { close: vi.fn() })
  vi.stubGlobal('open', () => popup)
  const emit = vi.fn()
  const { result } = mountKeptAlive(() =>
    useVSocialSharingItem({ name: 'VK', url: 'https://example.com/?u=@u', urlForSharing: 'a' }, emit),
  )
  result.share()
  result.share()
  row.end(popup)
  // Four polls of 500 ms pass, but the first one that sees the end stops the interval, so "close"
  // comes once.
  vi.advanceTimersByTime(2000)

  expect(popup.close).toHaveBeenCalledOnce()
  // The second tap closes the old popup and emits "change" before its own "open".
  expect(emit.mock.calls.flat()).toEqual(['click', 'open', 'click', 'change', 'open', 'close'])
})
