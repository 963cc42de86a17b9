/*
 * Checks what the request functions hand to `requestGraphql`, and how missing records leave a
 * statistics answer. Both tests set up the app and put a spy in place of the client's
 * `requestGraphql`, so nothing reaches a server.
 */
import { expect, test, vi } from 'vitest'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { getBetlineLeagueTopBackground } from '@/unused/sportline/data/leagueRequests'
import { setUpApp } from '@testing/setUpApp'
import { getFavoritesEventsIdsRequest, toggleFavoriteLeagueRequest } from './customerRequests'
import { getBetlineLeagueStandings, getBMEventStatistics } from './statisticsRequests'

test.each([
  [
    'doToggleCustomerLeague',
    () => toggleFavoriteLeagueRequest({ sportId: '7', leagueId: '42' }),
    { leagueKey: '7_42' },
    { retry: 0 },
  ],
  ['getCustomerMatches', () => getFavoritesEventsIdsRequest(), {}, {}],
  [
    'getCustomerMatches',
    () => getFavoritesEventsIdsRequest({ silent: true }),
    {},
    { silent: true, priority: RequestOptionsPriority.LOW },
  ],
  ['getLeagueStandingsByLeagueId', () => getBetlineLeagueStandings({ leagueId: 1 }), { leagueId: 1 }, { group: 's24' }],
  ['getBetlineLeagueStandings', () => getBetlineLeagueStandings({ eventId: 1 }), { eventId: 1 }, { group: 's24' }],
  ['getLeagueBackground', () => getBetlineLeagueTopBackground({ leagueId: 1 }), { leagueId: 1 }, {}],
])('%s goes out with its input, priority and group (%#)', async (name, send, input, options) => {
  const { graphqlClient } = await setUpApp()
  const request = vi.spyOn(graphqlClient, 'requestGraphql').mockResolvedValue({})

  await send()

  // The third argument is skipped. If no call was made, `?? []` lets the assertions below fail
  // instead of the destructuring.
  const [document, variables, , sentOptions] = request.mock.calls[0] ?? []
  // The space and the bracket make this match the operation's whole name, not a part of a longer
  // one.
  expect(document).toContain(` ${name}(`)
  // `toEqual` passes over undefined members, so `{ silent: undefined }` counts as `{}`.
  expect([variables, sentOptions]).toEqual([{ options: input }, options])
})

test('a record of statistics that is missing leaves its list, but no side takes the place of the other', async () => {
  const { graphqlClient } = await setUpApp()
  const meetings = { scores24Head2Head: { wins: [null, 2] }, joinMatches: [null, { teams: [null, { id: 'b' }] }] }
  vi.spyOn(graphqlClient, 'requestGraphql').mockResolvedValue(meetings)

  // `wins` holds a number, so its `null` keeps its place; `joinMatches` loses its `null`, and
  // `teams` is emptied because one side is missing.
  expect(await getBMEventStatistics({ eventId: 1 })).toEqual({ ...meetings, joinMatches: [{ teams: [] }] })
})
