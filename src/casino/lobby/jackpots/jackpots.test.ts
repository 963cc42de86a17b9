/*
 * Checks the jackpot amounts, from the climbing number and the rolling reel up to the refresh of a
 * lobby's records. The two composables run inside a kept-alive mount, and the refresh runs against
 * the backend of the casino setup. The climb is driven by fake frames, while the reel test waits
 * on real ones.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { LobbyType } from '@/api/enums/casino'
import { isLobbyGamesItem } from '@/casino/lobby/data/lobbyItems'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import EgsJackpotAmount from './EgsJackpotAmount.vue'
import JackpotAnimatedAmount from './JackpotAnimatedAmount.vue'
import { getJackpotCharacters } from './jackpotDigits'
import { useJackpotAnimation } from './useJackpotAnimation'
import { useLobbyJackpotsStore } from './useLobbyJackpotsStore'
import { useVAmountAnimator } from './useVAmountAnimator'

function useFakeFrames() {
  // Only the frame functions and `performance` are faked, so promises and `setTimeout` run as
  // usual, and the timer counts below count nothing but requested frames.
  vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'cancelAnimationFrame', 'performance'] })
  onTestFinished(() => void vi.useRealTimers())
}

test('an amount climbs only while it shows, and a new real one takes its place at once', async () => {
  useFakeFrames()
  const props = reactive({ amount: 100, isHidden: false })
  const { result, unmount } = mountKeptAlive(() => useVAmountAnimator(props))
  // A climb lasts 15 s by default with 700 to 1800 ms between jumps, so after 7 s it has grown but
  // not ended.
  vi.advanceTimersByTime(7000)
  const reached = result.animatedValue.value
  expect(reached).toBeGreaterThan(100)

  props.isHidden = true
  await nextTick()
  expect(vi.getTimerCount()).toBe(0)
  props.isHidden = false
  await nextTick()
  vi.advanceTimersByTime(100)
  // A restart goes on from the amount reached, and 100 ms is shorter than the smallest gap, so no
  // further jump is due.
  expect(result.animatedValue.value).toBe(reached)

  props.amount = 50
  await nextTick()
  expect(result.animatedValue.value).toBe(50)
  unmount()
  expect(vi.getTimerCount()).toBe(0)
})

test('a reel rolls forward from 9 to 0, and a digit keeps its key when the number grows', async () => {
  const props = reactive({ amount: 9 })
  const { result: reel } = mountKeptAlive(() => useJackpotAnimation(props, () => {}))
  props.amount = 0
  await nextTick()
  // From 9 the distance to 0 is (0 - 9 + 10) % 10 = 1, so the offset becomes 10, the 0 of the
  // second cycle.
  expect(reel.offset.value).toBe(10)
  props.amount = 3
  await eventually(() => expect(reel.offset.value).toBe(3))

  // The two numbers differ in length, yet their last two characters have the keys 1 and 0 in both.
  expect(getJackpotCharacters(1000.5).slice(-2)).toEqual(getJackpotCharacters(999.5).slice(-2))
})

test('a jackpot of nothing reads as 0, and on reels as its currency alone', () => {
  expect(mount(EgsJackpotAmount, { props: { value: 0, currency: 'USD' } }).text()).toBe('$0.00')
  const reels = mount(JackpotAnimatedAmount, { props: { amount: 0, currency: '$' } })
  expect(reels.text()).toBe('$')
})

test('a refresh asks for a jackpot once, changes it in every section, and leaves the other games alone', async () => {
  const { backend } = await setUpCasino()
  const store = useLobbyStore()
  await store.loadLobbyItems({ type: LobbyType.SLOTS })
  const items = store.getLobbyItems(LobbyType.SLOTS).value
  const recordsOf = (id: string) =>
    items.filter(isLobbyGamesItem).flatMap(({ games }) => games.filter((game) => game.id === id))
  const [plain] = recordsOf(GAMES.slot.id)
  backend.patchGame(GAMES.jackpot.id, { jackpot: { amount: { currency: 'USD', value: 7 } } })

  await useLobbyJackpotsStore().updateLobbyJackpotGamesAmount(items)

  // Splitting at the quoted id gives two pieces only if the id occurs once in all the recorded
  // inputs.
  expect(JSON.stringify(backend.inputsOf('getEgsGames')).split(`"${GAMES.jackpot.id}"`)).toHaveLength(2)
  expect(recordsOf(GAMES.jackpot.id).map(({ jackpot }) => jackpot?.amount.value)).toEqual([7, 7, 7])
  // `toBe` compares identity, so the record itself must have survived, not just its contents.
  expect(recordsOf(GAMES.slot.id)[0]).toBe(plain)
})
