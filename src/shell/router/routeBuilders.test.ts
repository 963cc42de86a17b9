/*
 * Checks the route builders through a real router: pages are registered, opened by address and,
 * where views matter, mounted. It covers access roles, paths moved by the server, top bars, side
 * menus, the slot above the page and kept pages. Pending imports are flushed by hand, so the order
 * in which they end is under the tests' control.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { type Component, defineComponent, h, KeepAlive, type VNode } from 'vue'
import { RouterView } from 'vue-router'
import { Deferred } from '@/kernel/async/Deferred'
import { maskAnalyticsUrl } from '@/kernel/url/analyticsMasking'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { setSharedViews } from '@/routing/records/sharedViews'
import { getRouteAccessRole } from '@/routing/routePredicates'
import { useKeepAlive, useKeepAliveComponents } from '@/routing/useKeepAlive'
import { useRouterStore } from '@/routing/useRouterStore'
import { getAppModulePlugin } from '@/shell/modules/getAppModulePlugin'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { addSampleRoutes } from '@testing/routing/sampleRoutes'
import { setUpApp } from '@testing/setUpApp'
import { blankPage as component, setUpRouter } from '@testing/routing/setUpRouter'

const { ANONYMOUS, AUTHORIZED } = CustomerRouteAccessRole
const withText = (text: string): Component => ({ render: () => h('p', text) })

async function createRouter() {
  return setUpRouter((await setUpApp()).app, addSampleRoutes)
}

test('only the record and the builder decide who may open a page', async () => {
  const router = (await createRouter())
    .addProfileRoute({ name: 'forced', path: '/forced/:id', component, access: ANONYMOUS })
    .addAnonymousProfileRoute({ name: 'kept', path: '/kept', component, access: ANONYMOUS })
    .addDefaultRoute({ name: 'open', path: '/open', component, meta: { access: AUTHORIZED } })

  // A profile route overrides the record's own access, and an anonymous profile route keeps it. On
  // the default route the role sits in `meta`, where the record's missing `access` overwrites it
  // with undefined. A name without a route gives undefined too.
  const roles = ['forced', 'kept', 'open', 'unknown'].map((name) => getRouteAccessRole(router, name))
  expect(roles).toEqual([AUTHORIZED, ANONYMOUS, undefined, undefined])
})

test('the server may move a page, and a moved secret path is the one masked', async () => {
  class ResetModule extends AppModule {
    addRoutes(router: AppRouter) {
      router
        .addBlankRoute({ name: 'reset', path: '/reset/:token', component, meta: { hasSecretInPath: true } })
        .addBlankRoute({ name: 'rules', path: '/rules', component })
    }
  }
  const { app } = await setUpApp()
  // One page is moved, one has an empty path and must keep its own, and the null entry must do no
  // harm.
  const routing = JSON.stringify([{ name: 'reset', path: '/renew/:token' }, { name: 'rules', path: '' }, null])
  // Has to come before the routes are added, because a path is settled while its record is built.
  useRouterStore().handleAppRouteConfigs({ routing })
  const router = await setUpRouter(app, (table) =>
    app.use(getAppModulePlugin(), { router: table, modules: [new ResetModule()] }),
  )

  expect(['/renew/1', '/rules'].map((path) => router.resolve(path).name)).toEqual(['reset', 'rules'])
  // The mask must follow the moved path, not the one in the module.
  expect(maskAnalyticsUrl('https://mirk.test/#/renew/s3cret')).not.toContain('s3cret')
  // No module has a home page here.
  expect(router.getName()).toBe('not-found')
})

test('a modal page gets the default top bar, where its own properties win over the title', async () => {
  const router = await createRouter()
  const topBar = defineComponent({ props: ['title', 'type'], render: () => h('h1') })
  // Set before the modal route is added, since the builder asks for the default top bar at that
  // moment.
  setSharedViews({ defaultTopBar: async () => topBar })
  router.addModalRoute({
    name: 'm',
    path: '/m',
    component,
    title: 'A',
    topBarType: 'dark',
    topBarProps: { title: 'B' },
  })

  await router.push('/m')
  const view = mount(RouterView, { props: { name: 'topBar' } })
  // The title 'A' is put in first and then overwritten by the 'B' of `topBarProps`; the type has
  // no rival and stays.
  expect(view.getComponent(topBar).props()).toEqual({ title: 'B', type: 'dark' })
})

test('a page does not wait for its side menu, which stays mounted between pages', async () => {
  const router = await createRouter()
  const setup = vi.fn(() => () => h('p', 'Menu'))
  const phoneMenu = vi.fn(async () => defineComponent({ setup }))
  for (const name of ['one', 'two']) router.addDefaultRoute({ name, path: `/${name}`, component, phoneMenu })

  await router.push('/one')
  // The navigation has ended without the menu's import; mounting its view below is what starts it.
  expect(phoneMenu).not.toHaveBeenCalled()

  const view = mount(RouterView, { props: { name: 'phoneMenu' } })
  await flushPromises()
  await router.push('/two')
  await flushPromises()
  expect(view.text()).toBe('Menu')
  // A second setup call would mean that the menu was torn down on the way from one page to the
  // other.
  expect(setup).toHaveBeenCalledOnce()
})

test('the slot above the page shows the newest route, whichever import ends first', async () => {
  // Holds back the first page's slot until the second page is already on show.
  const slow = new Deferred<Component>()
  const router = (await createRouter())
    .addDefaultRoute({ name: 'one', path: '/one', component, topAuthorizedSlot: () => slow.promise })
    .addDefaultRoute({ name: 'two', path: '/two', component, topAuthorizedSlot: async () => withText('Two') })
  const view = mount(() => h('div', h(RouterView, { name: 'topAuthorizedSlot' })))

  await router.push('/one')
  await flushPromises()
  await router.push('/two')
  await flushPromises()
  // The late answer belongs to a page that has been left and must not replace 'Two'.
  slow.resolve(withText('One'))
  await flushPromises()
  expect(view.text()).toBe('Two')
})

test('a kept page survives the routes of its list, and no others', async () => {
  // Counts how often the page is created: a page taken from the cache does not run its setup
  // again.
  const setup = vi.fn(() => {
    useKeepAlive(['kept', 'a'])
    return () => h('p')
  })
  const router = await createRouter()
  router.addDefaultRoute({ name: 'kept', path: '/kept', component: async () => ({ name: 'KeptPage', setup }) })
  const { keepAliveIncludes } = useKeepAliveComponents()
  mount(() =>
    h(RouterView, ({ Component }: { Component: VNode }) =>
      h(KeepAlive, { include: keepAliveIncludes.value }, Component),
    ),
  )

  const creations = []
  for (const detour of ['/', '/a', '/list']) {
    for (const path of [detour, '/kept']) await router.push(path).then(flushPromises)
    creations.push(setup.mock.calls.length)
  }
  // The counts add up over the detours: the first visit creates the page, the detour over '/a' is
  // on its list and leaves it alive, and '/list' is not, so the return creates it a second time.
  expect(creations).toEqual([1, 1, 2])
})
