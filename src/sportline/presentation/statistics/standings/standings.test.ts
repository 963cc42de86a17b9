/*
 * Checks the league standings at two levels. The table tests mount the block through showTable
 * with twenty teams and read the rendered rows by their test attributes. The grouping and zone
 * tests call their functions directly, without a page.
 */
import { range } from 'lodash-es'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { useProvideSendStatisticsExpandClickAnalytics } from '@/sportline/presentation/analytics/detailsHooks'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setUpLists, showOnPage } from '@testing/line/setUpLists'
import { groupLeagueStandings } from './groupLeagueStandings'
import { getPromotionZoneKind, PromotionZoneKind } from './promotionZones'
import StatisticLeagueStandingBlock from './StatisticLeagueStandingBlock.vue'
import type { LeagueStandingsProps } from './useStatisticLeagueStandings'

/**
 * Twenty rows exceed the six up to which a table stays whole, so the closed table is cut. Place 10
 * has the one promotion, which gives the legend a single entry.
 */
const leagueStandings = range(1, 21).map((place) => ({
  sortPositionTotal: String(place),
  team: { id: String(place), name: `Team ${place}` },
  ...(place === 10 && { promotionId: '6', promotionName: 'Play-off' }),
}))

/**
 * The props are spread last, so a test can also replace the rows.
 */
async function showTable(props: LeagueStandingsProps) {
  await setUpLists()
  return showOnPage(
    () => h(StatisticLeagueStandingBlock, { leagueStandings, ...props }),
    () => useProvideSendStatisticsExpandClickAnalytics({}),
  )
}

// A star marks a highlighted row, and the dots a row without a position. Teams 7 and 8 have the
// windows 6 to 8 and 7 to 9, which merge into 6 to 9. With an empty id, one team, or teams that
// are in no table, the first and last three places are shown. Team 2 keeps its star beside an
// empty id, but not when it is the sole entry, since highlighting needs a list of two.
test.each([
  { ids: ['1', '20'], rows: '1* 2 3 … 18 19 20*' },
  { ids: ['7', '8'], rows: '6 7* 8* 9' },
  { ids: ['2', ''], rows: '1 2* 3 … 18 19 20' },
  { ids: ['2'], rows: '1 2 3 … 18 19 20' },
  { ids: ['77', '78'], rows: '1 2 3 … 18 19 20' },
])('the closed table of the teams $ids shows $rows', async ({ ids, rows }) => {
  const { page } = await showTable({ teams: ids.map((id) => ({ id })) })
  const shown = page.findAll('tbody tr').map((row) => {
    const star = row.attributes('data-test-attr-highlighted') === 'true' ? '*' : ''
    return (row.attributes('data-test-attr-position') ?? '…') + star
  })
  expect(shown.join(' ')).toBe(rows)
})

test('the table opens with its legend, and asks to be scrolled to only when it closes', async () => {
  const { all, get, texts } = await showTable({})
  // The spy comes after mounting, so events sent during the mount are not counted.
  const emit = vi.spyOn(useEventsBus(), 'emit')
  // The composable does not scroll to a container outside the document, so the container has to
  // count as connected here.
  vi.spyOn(Node.prototype, 'isConnected', 'get').mockReturnValue(true)

  await get('statistic-expand-button').trigger('click')
  expect(all('standings-team-row')).toHaveLength(20)
  expect(texts('standings-promotion-legend-label')).toEqual(['Play-off'])
  expect(emit).not.toHaveBeenCalled()

  await get('statistic-expand-button').trigger('click')
  // The top of -60 is the container's own top, 0 here, less the margin of 60.
  expect(emit).toHaveBeenCalledExactlyOnceWith(BusEvent.LAYOUT_CONTENT_SET_SCROLL, { scrollTop: -60, smooth: true })
})

test('a table that is always open has no button', async () => {
  const { all } = await showTable({ alwaysExpanded: true })
  expect([all('standings-team-row').length, all('statistic-expand-button').length]).toEqual([20, 0])
})

test('seasons and tables keep the order in which they first came, and an unreadable row is left out', () => {
  // The rows of season A are split by one of season B and still land in one table. The row of B
  // has no position, which reads as 0, and "many" is no number, so the last row is dropped.
  const tournament = groupLeagueStandings([
    { seasonName: 'A', sortPositionTotal: '2' },
    { seasonName: 'B', leagueTableId: '5', goalsTotal: '31:12' },
    { seasonName: 'A', sortPositionTotal: '1' },
    { seasonName: 'A', pointsTotal: 'many' },
  ])
  expect(tournament?.seasons).toMatchObject([
    { name: 'A', groups: [{ id: '0', teams: [{ position: 2, totals: { goals: [0, 0] } }, { position: 1 }] }] },
    { name: 'B', groups: [{ id: '5', teams: [{ position: 0, totals: { goals: [31, 12] } }] }] },
  ])
})

// The id 45 is in the table of zones, and 46 is in none of its lists.
test.each([
  ['45', PromotionZoneKind.CONTINENTAL_LEAGUE_PLAYOFF],
  ['46', PromotionZoneKind.FILLED],
  [null, undefined],
])('the promotion %s has the colour %s', (id, kind) => {
  expect(getPromotionZoneKind(id)).toBe(kind)
})
