import { expect, test, vi } from 'vitest'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setUpApp } from '@testing/setUpApp'
import { CONNECTION_LOST_SNACKBAR_ID } from './snackbar'
import { useSnackbarsStore } from './useSnackbarsStore'

async function setUp(isBackupOn = false) {
  await setUpApp({ startupSettings: { MIRK_BACKUP: String(isBackupOn) } })
  const snackbars = useSnackbarsStore()
  return { snackbars, detachHolder: snackbars.attachHolder() }
}

test('snack bars show in turn, each id once', async () => {
  const { snackbars } = await setUp()
  const action = vi.fn()
  snackbars.show({ id: 'a', accept: { action } })
  snackbars.show({ id: 'a' })
  snackbars.show({ id: 'b' })

  snackbars.respond('a', 'accept')
  expect(action).toHaveBeenCalledOnce()
  expect(snackbars.currentSnackbar?.id).toBe('b')
})

test('a lost connection is shown through a hold, and one retry answers all who wait', async () => {
  const { snackbars } = await setUp()
  snackbars.show({ id: 'a' })
  snackbars.setPostponedByNative(true)
  expect(snackbars.currentSnackbar).toBeUndefined()

  const waiting = [snackbars.showConnectionError(), snackbars.showConnectionError()]
  expect(snackbars.currentSnackbar?.id).toBe(CONNECTION_LOST_SNACKBAR_ID)
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
  await Promise.all(waiting)

  snackbars.setPostponedByNative(false)
  expect(snackbars.currentSnackbar?.id).toBe('a')
})

test('nobody is left waiting for a notice that is closed, loses its layout or has none', async () => {
  const { snackbars, detachHolder } = await setUp()
  const closed = snackbars.showConnectionError()
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'cancel')
  await expect(closed).rejects.toThrow('closed')

  const orphaned = snackbars.showConnectionError()
  detachHolder()
  await expect(orphaned).rejects.toThrow('closed')
  await expect(snackbars.showConnectionError()).rejects.toThrow('cannot be shown')
})

test('with backup domains on, a retry opens the page that was loading', async () => {
  const { snackbars } = await setUp(true)
  const onRedirect = vi.fn()
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.REDIRECT, onRedirect)
  snackbars.setConnectionLostRoute('/live?tab=2')

  void snackbars.showConnectionError()
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
  expect(onRedirect).toHaveBeenCalledWith({ to: { path: '/live', query: { tab: '2' }, force: true } })
})

test.each([
  { isMutation: false, isKept: false, reloads: true },
  { isMutation: true, isKept: false, reloads: false },
  { isMutation: false, isKept: true, reloads: false },
])('with backup domains on, a retry reloads only when no outcome is awaited: %j', async (given) => {
  const { snackbars } = await setUp(true)
  const reload = vi.spyOn(window.location, 'reload').mockReset().mockReturnValue()
  snackbars.keepPageWhile(() => given.isKept)

  const retry = snackbars.showConnectionError(Object.assign(new ApiConnectionError(), { isMutation: given.isMutation }))
  void snackbars.showConnectionError(new ApiConnectionError())
  snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')

  expect(await retry).toEqual({ mayReload: given.reloads })
  expect(reload).toHaveBeenCalledTimes(Number(given.reloads))
})
