/*
 * Checks which records the store holds for leagues with different data and switches, and how it
 * behaves when leagues change or a request fails. The tests look at record names only, not at
 * contents.
 */
import { pickBy } from 'lodash-es'
import { expect, test } from 'vitest'
import { LEAGUES } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { setUpLine } from '@testing/line/setUpLine'
import { useLeagueStatisticStore } from './useLeagueStatisticStore'

const open = ({ id }: { id: number }) => useLeagueStatisticStore().open(String(id))
/**
 * Null records are dropped here, so a record that came back empty counts as not held.
 */
const heldRecords = () => Object.keys(pickBy(useLeagueStatisticStore().records)).sort()

test.each([
  {
    league: LEAGUES.premier,
    switches: {},
    held: ['leagueData', 'matchesResults', 'matchesStatistic', 'standings', 'topPlayers'],
  },
  { league: LEAGUES.tennis, switches: { leagueHeaderDataRequestEnabled: false }, held: ['playoff'] },
  { league: LEAGUES.cup, switches: { sportLeagueStatisticsEnabled: false }, held: ['leagueData'] },
  { league: LEAGUES.shooter, switches: {}, held: [] },
])('$league.name with $switches has $held', async ({ league, switches, held }) => {
  await setUpLine(switches)
  await open(league)
  expect(heldRecords()).toEqual(held)
})

test("nothing of one league shows on another's page, even when it comes late", async () => {
  await setUpLine()
  await open(LEAGUES.cup)
  // Left unawaited on purpose: the id is the same, so the old records stay while the new answers
  // are on their way.
  const refresh = open(LEAGUES.cup)
  expect(heldRecords()).toContain('standings')

  // The records are cleared before `open` first waits, so they are gone as soon as the call
  // returns.
  const next = open(LEAGUES.tennis)
  expect(heldRecords()).toEqual([])
  await refresh
  expect(heldRecords()).not.toContain('topPlayers')
  await next
  expect(heldRecords()).toEqual(['leagueData', 'playoff'])
})

test('a record that fails does not take the others with it', async () => {
  const { backend } = await setUpLine()
  backend.addFault({ operation: 'getLeagueStandingsByLeagueId', error: { errorCode: 'TECHNICAL_ERROR' } })
  // `open` rejects at the first failure while the other requests run on, hence the wait below.
  await expect(open(LEAGUES.cup)).rejects.toMatchObject({ silent: true })
  await eventually(() => expect(heldRecords()).toEqual(expect.arrayContaining(['playoff', 'topPlayers'])))
  expect(heldRecords()).not.toContain('standings')
})
