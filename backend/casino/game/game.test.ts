/*
 * Follows a game's money from the start to the spin. A slot is started through the app's own API
 * client, stakes are posted to the address it returns, and the balance in the backend is compared
 * afterwards.
 */
import { setUpApp } from '@testing/setUpApp'
import { startEgsGame } from '@/api/operations/casino/game'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { expect, test } from 'vitest'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'

async function sitDown(isDemo = false) {
  const { backend } = await setUpApp({ session: true })
  const { gameUrl } = await startEgsGame(useGraphqlClient(), { options: { id: GAMES.slot.id, isDemo } })
  // Reads the body without looking at the status, because a refused spin answers with JSON too.
  const spin = (stake: unknown) =>
    fetch(`${gameUrl}/spin`, { method: 'POST', body: JSON.stringify({ stake }) }).then((answer) => answer.json())
  return { backend, spin }
}

test('a demo plays from a purse of its own, even for a customer', async () => {
  const { backend, spin } = await sitDown(true)
  backend.setNextWins(5)
  // The demo purse goes 1000 - 10 + 50 = 1040, while the customer's own 1000 stays as it was.
  expect(await spin(10)).toMatchObject({ win: 50, purse: { amount: 1040 } })
  expect(backend.balanceOf()).toBe(1000)
})

test.each([
  { errorCode: 'INSUFFICIENT_FUNDS', stake: 50 },
  { errorCode: 'INVALID_STAKE', stake: -10 },
  { errorCode: 'SESSION_EXPIRED', stake: 1, isLoggedOut: true },
])('a spin that is refused with $errorCode moves no money', async ({ errorCode, stake, isLoggedOut }) => {
  const { backend, spin } = await sitDown()
  backend.setBalance(20)
  // The seat is already taken here, so the refusal comes from the spin and not from the start.
  if (isLoggedOut) backend.closeSessions()
  expect(await spin(stake)).toMatchObject({ errorCode })
  expect(backend.balanceOf()).toBe(20)
})

test('a guest cannot start a game for money', async () => {
  await setUpApp()
  const start = startEgsGame(useGraphqlClient(), { options: { id: GAMES.slot.id, isDemo: false } })
  await expect(start).rejects.toBeInstanceOf(GqlApiSessionExpiredError)
})
