/*
 * Mounts a lobby section with an empty casino table and counts the data layer entries after each
 * change of its props.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test } from 'vitest'
import { LobbyItemType, TopWinnersTabType } from '@/api/enums/casino'
import LobbySectionContainer from '@/casino/lobby/block/LobbySectionContainer.vue'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'

test('a table without winners is reported when it comes, and not each time the page is drawn', async () => {
  await setUpCasino()
  const lobbyItem = { typeId: LobbyItemType.ALL_TOP_WINNERS, primaryTab: TopWinnersTabType.EGS } as const
  const section = mount(LobbySectionContainer, { props: { lobbyItem } })
  onTestFinished(() => section.unmount())
  await eventually(() => expect(section.find('table').exists()).toBe(true))

  // Only the look changes here and the item stays the same record, so this redraw must not count
  // as new winners.
  await section.setProps({ look: { isCustomHomepage: true } })
  expect(dataLayerEntries('egsFilterNoResultsView')).toEqual([])
  // The copy has equal content but a new identity, as a fresh answer would, and is reported
  // although the table was empty before.
  await section.setProps({ lobbyItem: { ...lobbyItem } })
  expect(dataLayerEntries('egsFilterNoResultsView')).toHaveLength(1)
})
