/*
 * Checks which league is picked first for a sport, against the sports tree of the test line.
 */
import { expect, test } from 'vitest'
import { useSportsTreeStore } from '@/sportline/data/sports-tree/useSportsTreeStore'
import { setUpLine } from '@testing/line/setUpLine'
import { getFirstLeagueElementToNavigateFromTreeElement } from './navigationMenus'

test("a sport's first league is a top one, else any", async () => {
  await setUpLine()
  const tree = useSportsTreeStore()
  await tree.reloadFullSportsList({ invalidateAfterInterval: 0 })
  // Reads the list at each call, so it must run after the reload. A family that the list lacks
  // passes undefined on.
  const findFirst = (family: string) =>
    getFirstLeagueElementToNavigateFromTreeElement(tree.fullSportsList?.find(({ sport }) => sport.family === family))

  expect(findFirst('soccer')?.league.top).toBe(true)
  expect(findFirst('rugbyleague')?.league.top).toBe(false)
  expect(findFirst('chess')).toBeUndefined()
})
