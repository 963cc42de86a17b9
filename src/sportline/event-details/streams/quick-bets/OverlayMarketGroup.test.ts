/*
 * Mounts the overlay's market groups for two markets that share a subtype name and an outcome but
 * belong to different teams, and reads the rendered text. The markets go through
 * groupMarketsIntoGridCells first, so grouping and rendering are tested together.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h } from 'vue'
import { SportlineStatus, SportlineType } from '@/sportline/data/model/sportlineEnums'
import { groupMarketsIntoGridCells } from '@/sportline/presentation/markets/grid/groupMarketsIntoGridCells'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { sampleMarket, sampleMarketType, sampleRunner } from '@testing/line/lineRecords'
import { setUpApp } from '@testing/setUpApp'
import OverlayMarketGroup from './OverlayMarketGroup.vue'

test('the same outcomes of two teams stand under the names of the teams', async () => {
  await setUpApp()
  await feedBootAnswers()
  const totalOf = (id: number, team: string) =>
    sampleMarket(id, {
      type: sampleMarketType(id, 1),
      marketSubtypeName: 'Team totals',
      marketSubtypeItemName: team,
      runners: [sampleRunner(id, { name: 'Over 1.5' })],
    })
  const markets = [totalOf(10, 'Valmora'), totalOf(20, 'Santa Iria')]
  const groups = groupMarketsIntoGridCells({ markets, doShowAll: true, filter: null, collapsedCellKeys: [] })
  const event = { id: '1', name: '', isOutright: false, kickoff: 1, competitors: [] }
  const sportlineEvent = { ...event, type: SportlineType.Live, status: SportlineStatus.Open }

  const wrapper = mount(() => groups.map((group) => h(OverlayMarketGroup, { sportlineEvent, group })))
  // The text nodes run together: the shared heading once, then for each team its name, the outcome
  // "Over 1.5" and the odds 2.00.
  expect(wrapper.text()).toBe('Team totalsValmoraOver 1.52.00Santa IriaOver 1.52.00')
  wrapper.unmount()
})
