/*
 * Drives the hand-made VPN connections with a fake client, where one connection has a
 * configuration in the startup settings and the other has none. Connecting waits for an animation
 * frame, so the timers are faked: a call is started, the clock is moved on, and only then is the
 * promise awaited.
 */
import { expect, test, vi } from 'vitest'
import { useCustomVpnStore } from '@/casino/game/launch/useCustomVpnStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { createFakeVpnClient } from '@testing/native/fakePlugins'
import { setUpApp } from '@testing/setUpApp'
import { useVPN } from './useVPN'

/**
 * The password is here to be searched for later: the dialog may name the host but must not contain
 * it.
 */
const CONFIG = JSON.stringify({ host: 'vpn.test', password: 'hush' })

test('a connection is marked as the developer’s own, and one that fails leaves the mark alone', async () => {
  const tunnelVpn = createFakeVpnClient()
  await setUpApp({ plugins: { tunnelVpn }, startupSettings: { MIRK_TEST_VPN_SSH: btoa(CONFIG) } })
  vi.useFakeTimers()
  const { connections, connect, isConnecting, onStopVPN } = useVPN()
  const [shadowsocks, ssh] = connections
  if (!shadowsocks || !ssh) throw new Error('There are no connections')
  const shownDialogs = () => useDialogsStore().queue.map(({ dialog }) => `${dialog.title}: ${dialog.confirmMessage}`)

  // Not awaited yet, because connect adds the busy mark before its first wait, and that moment is
  // what the next line checks.
  const connecting = connect(ssh)
  expect(isConnecting(ssh)).toBe(true)
  await vi.advanceTimersByTimeAsync(4000)
  await connecting
  expect(tunnelVpn.connect).toHaveBeenCalledExactlyOnceWith({ provider: 'SSHTUNNEL', config: CONFIG })
  expect(isConnecting(ssh)).toBe(false)
  expect(shownDialogs()).toEqual([expect.stringMatching(/^SSH Proxy VPN Connection Success: .*Host: vpn\.test/)])
  expect(shownDialogs().join('')).not.toContain('hush')

  // This package has no configuration of that kind.
  const failing = connect(shadowsocks)
  await vi.advanceTimersByTimeAsync(100)
  await failing
  expect(shownDialogs()).toContain('Shadowsocks Connection Error: Error: Failed to connect to VPN')
  // Still true from the SSH connection, since connect touches the mark only after a successful
  // start.
  expect(useCustomVpnStore().isCustomVpnConnected).toBe(true)

  onStopVPN()
  // The mark falls at once, while the plugin's disconnect is looked for only after the clock has
  // moved on.
  expect(useCustomVpnStore().isCustomVpnConnected).toBe(false)
  await vi.advanceTimersByTimeAsync(1000)
  expect(tunnelVpn.disconnect).toHaveBeenCalled()
})
