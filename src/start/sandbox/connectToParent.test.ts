/*
 * Plays both sides of the handshake in one window that serves as its own parent, and records what
 * the frame posts. Messages from another origin or without a source must change nothing, before
 * the connection and after it.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { connectToParent } from './connectToParent'

test('the frame connects to, and answers, only its parent of the same origin', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  // The test's window is its own parent.
  const post = vi.spyOn(window, 'postMessage').mockReturnValue()
  vi.stubGlobal('parent', window)
  const { origin } = location
  const strangers = [{ origin: 'https://evil.test' }, { source: null }]
  const readHost = { id: '1', type: 'GET', path: ['location', 'host'] }

  // Returns the message and target origin of each post made within 100 ms, long enough for one
  // announcement.
  async function send(data: unknown, sender: MessageEventInit = {}) {
    post.mockClear()
    window.dispatchEvent(new MessageEvent('message', { data, origin, source: window, ...sender }))
    await vi.advanceTimersByTimeAsync(100)
    return post.mock.calls.map((call) => call.slice(0, 2))
  }

  connectToParent(window)
  // A further 'listening' shows that the frame is still waiting.
  for (const sender of strangers) expect(await send('connect', sender)).toEqual([['listening', origin]])
  expect(await send('connect')).toEqual([['connected', origin]])
  // Neither the announcement nor the handshake may happen twice.
  expect(await send('connect')).toEqual([])

  for (const sender of strangers) expect(await send(readHost, sender)).toEqual([])
  expect(await send(readHost)).toEqual([[expect.objectContaining({ id: '1', value: location.host }), origin]])
})
