/*
 * Sets up an app with the test boot answers, installs the module plugin on its router and compares
 * the route names of the menu items with the router's table. The answers are fed before the
 * modules install, and the items are read once both are in place.
 */
import { expect, test } from 'vitest'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { NavigationGroup } from '@/stores/navigation/NavigationGroup'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { getAppModulePlugin } from './getAppModulePlugin'
import { getAppModules } from './getAppModules'

const withChildren = (item: NavigationItem): NavigationItem[] => [item, ...(item.children ?? []).flatMap(withChildren)]

// A menu silently leaves out an item whose page is missing, so a module that drops out of the list would go unnoticed.
test('every item of the local menus leads to a page of some module', async () => {
  const { app } = await setUpApp()
  await feedBootAnswers()
  const router = await setUpRouter(app, (target) =>
    app.use(getAppModulePlugin(), { router: target, modules: getAppModules() }),
  )

  const { getNavigationItemRef } = useNavigationItemsStore()
  const items = Object.values(NavigationGroup).flatMap((group) => getNavigationItemRef(group).value)
  // Children count like their parents, and an item without a route name drops out, as `flatMap`
  // flattens the empty array away.
  const names = items.flatMap(withChildren).flatMap(({ routeName }) => routeName || [])

  // With no menu items at all the check below would pass too, so one known name must be there.
  expect(names).toContain('reward-center')
  expect(names.filter((name) => !router.hasRoute(name))).toEqual([])
})
