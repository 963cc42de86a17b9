/*
 * Drives the orientation manager, the one-time lock and the bar heights against a fake shell. The
 * orientation tests record each plugin call by name, so an expected array shows both the order of
 * calls and that repeats reached no plugin. The bar test reads the CSS variables on the root
 * element and the stored heights.
 */
import { installFakeShell } from '@testing/installFakeShell'
import { describe, expect, test, vi } from 'vitest'
import { createSystemBarsStandIn } from '@/platform/browser/screenStandIns'
import { createScreenOrientationManager, OrientationLockState } from './createScreenOrientationManager'
import { useLockOrientationOnce } from './orientation'
import { applyBarHeights } from './systemBars'

describe('orientation', () => {
  function setUp(refuses = false) {
    const calls: string[] = []
    // A refusal rejects before anything is pushed, so `calls` holds only locks that were granted.
    const lock = async (name: string) => void (refuses ? await Promise.reject(new Error('refused')) : calls.push(name))
    const unlock = () => void calls.push('unlock')
    const listeners = { addEventListener() {}, removeEventListener() {} }
    installFakeShell({ plugins: { orientation: { type: 'portrait-primary', lock, unlock, ...listeners } } })
    return { calls, manager: createScreenOrientationManager() }
  }

  test('the default lock returns when the last screen that released it is done', async () => {
    const { calls, manager } = setUp()
    await manager.setDefaultLockedOrientation('portrait')
    await manager.unlockOrientation('stream', 'portrait')
    await manager.unlockOrientation('game', 'portrait')
    await manager.lockOrientation('stream', 'portrait')
    // Two releases give one `unlock`, and locking `stream` again adds nothing because `game` still
    // holds its release.
    expect(calls).toEqual(['portrait', 'unlock'])

    await manager.lockOrientation('game', 'portrait')
    await manager.lockOrientation('video', 'landscape')
    await manager.unlockOrientation('video', 'landscape')
    expect(calls).toEqual(['portrait', 'unlock', 'portrait', 'landscape', 'portrait'])
  })

  test('a refused lock leaves the screen unlocked', async () => {
    const { manager } = setUp(true)
    await manager.setDefaultLockedOrientation('portrait')
    expect(manager.getCurrentLockState()).toBe(OrientationLockState.UNLOCKED)
  })

  test('neither repeated locks nor repeated undos stack', () => {
    const { calls } = setUp()
    const lock = useLockOrientationOnce('game')
    lock()
    const undo = lock()
    undo()
    undo()
    lock()
    expect(calls).toEqual(['portrait', 'unlock', 'portrait'])
  })
})

test('bar heights come from the last launch first, survive a hidden status bar and are forgotten on failure', async () => {
  const heights = () =>
    ['--StatusbarHeight', '--NavbarHeight'].map((name) => document.documentElement.style.getPropertyValue(name))
  // The first measurement succeeds with a hidden status bar; each later one rejects.
  const getHeights = vi.fn().mockResolvedValueOnce({ statusbar: 0, navbar: 48 }).mockRejectedValue(new Error('busy'))
  installFakeShell({ plugins: { systemBars: { ...createSystemBarsStandIn(), getHeights } } })
  vi.spyOn(console, 'error').mockReturnValue()
  localStorage.setItem('statusbar-height', '24')

  const measuring = applyBarHeights()
  // Checked before the await, since the stored heights are set synchronously: 24 is read from
  // storage, and the missing navigation bar entry parses to NaN, which falls back to 0.
  expect(heights()).toEqual(['24px', '0px'])
  await measuring
  expect(heights()).toEqual(['24px', '48px'])

  await applyBarHeights()
  // The failure removes the stored entries but leaves the variables already set for this run.
  expect(heights()).toEqual(['24px', '48px'])
  expect(localStorage.getItem('navbar-height')).toBeNull()
})
