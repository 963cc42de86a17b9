/*
 * Checks which text a game's tile shows: the state of its seats by the pure functions alone, and
 * the stakes or the jackpot on a mounted tile.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test } from 'vitest'
import { nextTick } from 'vue'
import { EgsAvailabilityStatus } from '@/api/enums/casino'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { setUpCasino } from '@testing/casino/setUpCasino'
import LobbyEgsGamesItem from './LobbyEgsGamesItem.vue'
import { getSeats, getSeatsText } from './useEgsGameInfoOverlay'

const { AVAILABLE, NOT_AVAILABLE, BET_BEHIND } = EgsAvailabilityStatus

// A full table that is not available names the lack of seats, and the general text is left for a
// table without player numbers. Betting behind ignores the seats, even at 7 of 7.
test.each([
  { status: AVAILABLE, players: { current: 0, total: 7 }, text: '0/7' },
  { status: NOT_AVAILABLE, players: { current: 8, total: 7 }, text: 'TOVU_EGS_GAME_NO_SEATS' },
  { status: NOT_AVAILABLE, players: null, text: 'TOVU_EGS_GAME_NOT_AVAILABLE' },
  { status: BET_BEHIND, players: { current: 7, total: 7 }, text: 'TOVU_EGS_GAME_BET_BEHIND' },
])('a table that is $status with $players reads $text', ({ text, ...availability }) => {
  // `String` stands in for the translation and returns the key itself.
  expect(getSeatsText(availability.status, getSeats({ availability }, String), String)).toBe(text)
})

const money = (value: number) => ({ currency: 'USD', value })
const limits = { min: money(0.1), max: money(100) }
const jackpot = { amount: money(5000) }

// A jackpot takes the place of the limits, and a jackpot tile does not fall back to them. The
// pattern `\s` also accepts a no-break space after the currency sign.
test.each([
  { fields: { limits }, props: {}, text: /^\$0\.1 - 100$/ },
  { fields: { limits, jackpot }, props: {}, text: /^\$\s5,000\.00$/ },
  { fields: { limits }, props: { isJackpot: true }, text: /^$/ },
  { fields: { limits, jackpot }, props: { hideBadges: true }, text: /^$/ },
])('a game with $fields on a tile with $props reads $text', async ({ fields, props, text }) => {
  await setUpCasino()
  const game = await useEgsApi().getGameById(GAMES.slot.id)
  const tile = mount(LobbyEgsGamesItem, { props: { ...props, item: game ? { ...game, ...fields } : undefined } })
  onTestFinished(() => tile.unmount())
  await nextTick()
  expect([tile.attributes('href'), tile.text()]).toEqual([
    expect.stringContaining('/play/'),
    expect.stringMatching(text),
  ])
})
