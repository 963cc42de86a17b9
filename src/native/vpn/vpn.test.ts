/*
 * Drives `startVpn` and `stopVpn` against fake shell plugins, on a fake clock so that timeouts and
 * settling times pass at once. Each test calls `setUp`, which clears the stored mark, installs the
 * two fake clients and silences the logger. A start that needs time to pass is left unawaited, or
 * awaited together with the timers, since it could not settle until the clock is moved.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { VpnProvider } from '@/api/enums/casino'
import { logger } from '@/kernel/logging/logger'
import { installFakeShell } from '@testing/installFakeShell'
import { createFakeVpnClient } from '@testing/native/fakePlugins'
import { startVpn, stopVpn } from './vpn'

/**
 * Both configurations contain the word `secret`, so the log can be searched for one word. The host
 * is read from the `remote` line here, and from the `host` field below.
 */
const PROFILE = { provider: VpnProvider.OPENVPN, config: 'client\nremote one.test 1194', password: 'secret' }
const TUNNEL = { provider: VpnProvider.V2RAY, config: '{"host": "two.test", "key": "secret"}' }
/**
 * Neither resolves nor rejects, so only a time limit can end the wait for it.
 */
const never = () => new Promise<void>(() => {})

function setUp() {
  // The mark lives in local storage, so one left by an earlier test would make the next start
  // begin with a disconnect.
  localStorage.clear()
  const plugins = { openVpn: createFakeVpnClient(), tunnelVpn: createFakeVpnClient() }
  installFakeShell({ plugins })
  vi.useFakeTimers()
  return {
    ...plugins,
    warn: vi.spyOn(logger, 'warn').mockReturnValue(),
    error: vi.spyOn(logger, 'error').mockReturnValue(),
  }
}

afterEach(() => void vi.useRealTimers())

test('an attempt that hangs is stopped before the next, which answers once it has settled', async () => {
  const { openVpn, tunnelVpn } = setUp()
  openVpn.connect.mockImplementation(never)
  const onResult = vi.fn()
  void startVpn([PROFILE, TUNNEL]).then(onResult)

  // The hung attempt uses up 30,000 ms and the settling after the second connect 3,000 ms, so the
  // answer is due at 33,000 ms and not 1 ms before.
  await vi.advanceTimersByTimeAsync(32_999)
  expect(openVpn.disconnect).toHaveBeenCalledBefore(tunnelVpn.connect)
  expect(onResult).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  // The time taken is 0 ms because it covers the successful attempt alone, and the fake client
  // connects without the clock moving.
  expect(onResult.mock.lastCall?.[0]).toMatch(
    /^Result: Success, Provider: V2RAY, Host: two\.test, Time taken: 0ms, Date/,
  )
})

test('failures are logged without what the client said, and a browser connects to nothing', async () => {
  const { tunnelVpn, warn, error } = setUp()
  // The fake error quotes the whole configuration, so logging the error itself would fail the
  // check below.
  tunnelVpn.connect.mockRejectedValue(new Error(`Bad ${TUNNEL.config}`))
  tunnelVpn.disconnect.mockRejectedValue(new Error(`Bad ${TUNNEL.config}`))
  await expect(startVpn([TUNNEL])).rejects.toThrow('Failed to connect to VPN')
  expect(error).toHaveBeenCalledWith('Unable to stop vpn')
  expect(warn.mock.calls.flat().join()).not.toContain('secret')

  // Without plugins every configuration is filtered out, so the loop never runs and the start goes
  // straight to its error.
  installFakeShell()
  await expect(startVpn([PROFILE, TUNNEL])).rejects.toThrow('Failed to connect to VPN')
})

test('a stop ends a start that is under way, and does nothing when there was none', async () => {
  const { openVpn, tunnelVpn } = setUp()
  // Can be awaited without moving the clock, because a stop with nothing started returns before
  // its settling pause.
  await stopVpn()
  expect(openVpn.disconnect).not.toHaveBeenCalled()

  openVpn.connect.mockImplementation(never)
  // The catch is attached at once, so the rejection is already handled when the timers run.
  const outcome = startVpn([PROFILE, TUNNEL]).catch(String)
  // The start has run synchronously up to its pending connect, so the stop finds the VPN marked as
  // started. It raises the turn, and the timed-out attempt then breaks off before a second
  // disconnect or the next configuration.
  void stopVpn()
  await vi.runAllTimersAsync()
  expect(await outcome).toContain('Failed to connect to VPN')
  expect(openVpn.disconnect).toHaveBeenCalledOnce()
  expect(tunnelVpn.connect).not.toHaveBeenCalled()
})

test('a client that never answers holds up neither a stop nor the next start', async () => {
  const { openVpn, tunnelVpn, error } = setUp()
  await Promise.all([startVpn([PROFILE]), vi.runAllTimersAsync()])
  openVpn.disconnect.mockImplementation(never)

  const outcome = startVpn([TUNNEL])
  // The start is still waiting for the old client to stop at this point; once that wait is given
  // up, the error is logged and the new client connects.
  await vi.advanceTimersByTimeAsync(4999)
  expect(tunnelVpn.connect).not.toHaveBeenCalled()
  await vi.runAllTimersAsync()
  expect(await outcome).toContain('Result: Success')
  expect(error).toHaveBeenCalledWith('Unable to stop vpn')
})

test('a VPN that a reload has left on is stopped once', async () => {
  const { openVpn } = setUp()
  await Promise.all([startVpn([PROFILE]), vi.runAllTimersAsync()])

  // Local storage is not cleared here, so the mark of the first start is still there. The same
  // fake client is passed on, so its calls are counted across both shells.
  installFakeShell({ plugins: { openVpn } })
  // The first stop removes the mark before it disconnects, so the second finds nothing to stop.
  for (const _attempt of ['first', 'second']) await Promise.all([stopVpn(), vi.runAllTimersAsync()])
  expect(openVpn.disconnect).toHaveBeenCalledOnce()
})
