/*
 * Checks that three taps in quick succession open the developer tools, and only for a developer.
 * The clock is mocked and the router's push is stubbed, so the pauses are exact and no navigation
 * takes place.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { useRootStore } from '@/stores/root/useRootStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useHeaderLogo } from './useHeaderLogo'

test.each([
  { pauses: [500, 500], isDevIP: true, opens: true },
  { pauses: [500, 501], isDevIP: true, opens: false },
  { pauses: [501, 500, 500], isDevIP: true, opens: true },
  { pauses: [10, 10], isDevIP: false, opens: false },
])(
  'taps $pauses ms apart open the developer tools: $opens (developer: $isDevIP)',
  async ({ pauses, isDevIP, opens }) => {
    const { app } = await setUpApp()
    const router = await setUpRouter(app, (routes) =>
      routes.addDefaultRoute({ name: RouteName.DEVTOOLS, path: '/dev-tools', component: blankPage }),
    )
    useRootStore().setDevIP(isDevIP)
    const push = vi.spyOn(router, 'push').mockResolvedValue(undefined)
    const { vm } = mount(defineComponent({ setup: useHeaderLogo, render: () => null }))

    const now = vi.spyOn(Date, 'now')
    let time = 1_000_000
    // The leading 0 is the first tap, so two pauses make three taps. With [501, 500, 500] the
    // second tap starts the count anew, and taps two to four open the tools.
    for (const pause of [0, ...pauses]) {
      time += pause
      now.mockReturnValue(time)
      vm.onTap()
    }
    expect(push.mock.calls).toEqual(opens ? [[{ name: RouteName.DEVTOOLS }]] : [])
  },
)
