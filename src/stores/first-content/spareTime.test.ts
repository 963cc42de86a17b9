/*
 * Follows one app start in which a second page is opened while the first is still loading, and
 * checks that spare time waits for both.
 */
import { expect, test } from 'vitest'
import { useLaterTexts } from '@/stores/i18n/laterTexts'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import { eventually } from '@testing/eventually'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { settled } from '@testing/settled'
import { setUpApp } from '@testing/setUpApp'
import { useHasSpareTime } from './spareTime'
import { useIsFirstContentShown } from './useIsFirstContentShown'

test('spare time begins after the first content, and not while a page is being opened', async () => {
  const { app } = await setUpApp()
  // The route's component stays pending until this is called, which holds the navigation open.
  let showPage = () => {}
  const page = new Promise<void>((resolve) => (showPage = resolve)).then(blankPage)
  const router = await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({ name: 'slow', path: '/slow', component: () => page }),
  )
  const navigation = useRootNavigationStore()
  // Must come before `useIsFirstContentShown`, which looks at once and would take an idle store
  // for finished content.
  navigation.setOnlyFirstRouteContentLoading('home')
  const isContentShown = useIsFirstContentShown()
  const hasSpareTime = useHasSpareTime()

  const opened = router.push('/slow')
  await useLaterTexts().load()
  navigation.setRouteContentLoaded('home')
  await eventually(() => expect(isContentShown.value).toBe(true))
  // Gives a wrong change to true the time to appear before the check.
  await settled()
  expect(hasSpareTime.value).toBe(false)

  showPage()
  await opened
  await eventually(() => expect(hasSpareTime.value).toBe(true))
})
