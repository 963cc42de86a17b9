/*
 * Covers a login that arrives while a guest's demo start is still waiting for the backend. The
 * late demo answer must not win over the real start.
 */
import { expect, test } from 'vitest'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCasinoPokerRoutePage } from './useCasinoPokerRoutePage'

test("a login quietly drops the guest's demo start, and starts the game for money", async () => {
  const { backend, hold } = await setUpCasino()
  const failures = collectUnhandledFailures()
  const { result: page } = await hold('startEgsGame', () => mountKeptAlive(useCasinoPokerRoutePage))
  // The login makes the page start the game a second time, while the first request is still held.
  await logIn()
  backend.release()
  await eventually(() => expect(page.result.startGameData.value).toBeDefined())

  const table = await fetch(page.result.startGameData.value?.gameUrl ?? '').then((response) => response.text())
  expect(table).not.toContain('Demo credits')
  expect(table).toContain('"offersLogin":false')
  // The dropped start still rejects, but its one failure is marked silent.
  expect(failures).toMatchObject([{ silent: true }])
  page.unmount()
})
