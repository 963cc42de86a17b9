/*
 * Checks which address the query manager reads, how it turns texts into typed values and which
 * parameters and headers it gives back. The first case uses the application's shared manager,
 * whose state lasts between calls; the later ones build a manager of their own or call the
 * retention id reader directly.
 */
import { expect, test } from 'vitest'
import { EnvironmentKey, environmentLocator } from '@/kernel/environment/environmentLocator'
import { getQueryManager, useQueryManager } from './queryManager'
import {
  getRetentionIdFromSearchParams,
  QueryParameterGroupName as Group,
  QueryParameterName as Name,
} from './queryParameterNames'

test('the start address gives the root headers, and the retention id only once', () => {
  // Servers refuse headers that are too long.
  const long = 'x'.repeat(9000)
  location.hash = `#/?utm_source=a%20b&retid=77&wm=5&click_id=c&ca=ad&bcode=X&unknown=1&subid=${long}`
  const headers = { 'X-UTM-SOURCE': 'a%20b', 'X-WM': '5', 'X-SUBID': '', 'X-CLICK-ID': 'c', CA: 'ad' }

  expect(useQueryManager().getRootHeaderParameters()).toEqual({ ...headers, 'X-RETENTION-ID': '77' })
  location.hash = '#/live?wm=6'
  // The shared manager keeps the entries it read at its creation, so `wm` stays 5 although the
  // hash now says 6.
  expect(useQueryManager().getRootHeaderParameters()).toEqual(headers)
})

test("without a query in the hash, the environment's address is read", () => {
  location.hash = '#/live'
  environmentLocator.reset()
  environmentLocator.registerProvider(EnvironmentKey.LOCATION_HREF, { value: () => 'https://mirk.test/?wm=5#/live' })
  expect(getQueryManager().getParameters()).toEqual({ wm: '5' })
})

// A number must survive a round trip through text: "01" becomes 1, which prints as "1", so the
// default 0 stands. The last row reads '' although the flag defaults to true, because
// `getParameter` leaves out absent parameters unless told otherwise.
test.each([
  ['/?retentionId=&ret_id=9', Name.RETENTION_ID, '9'],
  ['/?pr=1', Name.PRERENDER, '1'],
  ['/?pr=01', Name.PRERENDER, '0'],
  ['/?pr=Infinity', Name.PRERENDER, '0'],
  ['/?ui-silent=no', Name.UI_SILENT, 'true'],
  ['/?ui-silent=false', Name.UI_SILENT, ''],
  ['/?ui-performance=true#top', Name.UI_PERFORMANCE, 'true'],
  ['/', Name.UI_SILENT, ''],
])('in %s, %s reads %j', (url, name, expected) => {
  expect(getQueryManager(url).getParameter(name)).toBe(expected)
})

test('options choose the parameters and the text of a false flag', () => {
  const manager = getQueryManager('/?wm=5&bcode=')

  expect(manager.getParameters({ group: [Group.APP, Group.BONUS] })).toEqual({ bcode: '' })
  expect(manager.getParameters({ group: Group.APP, showNotPresent: true, booleanAsString: true })).toEqual({
    'ui-devtools': 'false',
    'ui-performance': 'false',
    'ui-silent': 'true',
    env: '',
  })
})

test('the first alias with a value gives the retention id', () => {
  const read = (query: string) => getRetentionIdFromSearchParams(new URLSearchParams(query))
  expect(['ret_id=1&retid=2&retentionId=', 'retid='].map(read)).toEqual(['2', null])
})
