/*
 * Checks how the page's title, tags and scripts are put together from generated texts, the route's
 * own configuration and the parameters of mounted components. The backend supplies the generated
 * texts and can hold or fail a request, which makes late and broken answers repeatable. Results
 * are read from the computed values of useSeoMetaProperties, while the updates go through the
 * storage that they share.
 */
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { fetchRoutingConfigs } from '@/routing/routeConfigs'
import { useRouterStore } from '@/routing/useRouterStore'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpAnalytics } from '@testing/setUpAnalytics'
import { followRouteMetaData } from './followRouteMetaData'
import { mergeSeoMetaParameters } from './metaParameters'
import { useSeoMetaParameters } from './useSeoMetaParameters'
import { useSeoMetaProperties } from './useSeoMetaProperties'
import { useSeoMetaStorage } from './useSeoMetaStorage'

const DEFAULT_TITLE = 'Mirk: sports betting and casino'
const titled = (content: string) => ({ title: [{ content }] })

test('a template is filled from the components that are shown', async () => {
  const { router } = await setUpAnalytics()
  // The templates come from the route configs, so these have to be in place before a title can be
  // filled.
  useRouterStore().handleAppRouteConfigs(await fetchRoutingConfigs())
  const { metaTitle, metaScripts } = useSeoMetaProperties()
  await router.push('/event/1')
  const event = reactive({ name: 'Lions - Bears' })
  const page = await mountKeptAlive(() => useSeoMetaParameters(event))
  await eventually(() => expect(metaTitle.value).toBe('Lions - Bears: odds | Mirk'))
  expect(JSON.parse(metaScripts.value[0]?.textContent ?? '')).toMatchObject({ name: 'Lions - Bears' })

  // A parked component stays alive but withdraws its values, which leaves the default title.
  await page.park()
  expect(metaTitle.value).toBe(DEFAULT_TITLE)
  // Changed while parked, so showing the page again has to publish the present name and not the
  // one from the first mount.
  event.name = 'Owls - Foxes'
  await page.show()
  expect(metaTitle.value).toBe('Owls - Foxes: odds | Mirk')
})

test('later parameters win unless they merge, and absent ones are skipped', () => {
  const merge = (earlier: number[], later: number[]) => [...earlier, ...later]
  const earlier = { team: 'Lions', league: 'A', ids: [1], own: [1] }
  const later = {
    team: 'Bears',
    league: undefined,
    ids: { value: [2], merge },
    own: { value: [2], merge, unique: false },
  }
  // The undefined league is skipped and 'A' stays. For ids the two values differ and are merged
  // into [1, 2], while unique: false makes own take the later [2] in spite of its merge function.
  expect(mergeSeoMetaParameters([earlier, later])).toEqual({ team: 'Bears', league: 'A', ids: [1, 2], own: [2] })
})

test("generated texts come before the route's, and only data scripts are kept", async () => {
  const { router } = await setUpAnalytics({
    prepare: (backend) =>
      backend.setSpintaxMetaData('home', { ...titled('Made'), meta: [{ robots: 'all', about: '' }] }),
  })
  const warn = vi.spyOn(logger, 'warn').mockImplementation(() => {})
  const metaInfo = {
    title: [{ content: 'Own' }],
    meta: [
      { name: 'robots', content: 'none' },
      { name: 'about', content: 'Own', onload: 'x' },
      { content: 'nameless' },
    ],
    script: [
      { type: 'application/json', content: '"<%= data.name %>"', template: 'teams' },
      { type: 'application/json', content: '1', template: 'notAList' },
      { type: 'text/javascript', content: 'alert(1)' },
      { type: 'application/ld+json', content: '{}', src: 'https://example.com/x.js' },
    ],
  }
  useRouterStore().handleAppRouteConfigs({ routing: JSON.stringify([{ name: 'home', metaInfo }]) })
  const storage = useSeoMetaStorage()
  // The 1 takes the place of a component's uid. The second name holds a quote, a backslash and a
  // line break, the characters that would break a JSON text.
  storage.setMetaParameter(1, { teams: [{ name: 'A' }, { name: 'B"\\\n' }], notAList: 'x' })
  const { metaTitle, metaTags, metaScripts } = useSeoMetaProperties()
  // Nothing generated has been loaded yet, so the route's own title stands.
  expect(metaTitle.value).toBe('Own')
  await Promise.all([storage.updateSpintaxMetaData(router.currentRoute.value), storage.loadTemplateCompiler()])

  expect(metaTitle.value).toBe('Made')
  // The onload member is gone, because a tag is built anew from its name and content.
  expect(metaTags.value).toEqual([
    { name: 'robots', content: 'all' },
    { name: 'about', content: 'Own' },
  ])
  expect(metaScripts.value).toEqual([
    { type: 'application/ld+json', textContent: '{}' },
    { type: 'application/json', textContent: '"A"' },
    { type: 'application/json', textContent: String.raw`"B\u0022\u005c\u000a"` },
  ])
  // One warning is for the nameless tag and one for the text/javascript entry. The template
  // without a list is dropped silently.
  expect(warn.mock.calls.map(([text]) => text)).toEqual([
    'Unexpected meta property value',
    'Unexpected meta script property value',
  ])
})

test("a late or failed answer never leaves another page's title", async () => {
  const { backend, router } = await setUpAnalytics({
    prepare(backend) {
      backend.setSpintaxMetaData('home', titled('Home'))
      backend.setSpintaxMetaData('login', titled('Login'))
    },
  })
  const { metaTitle } = useSeoMetaProperties()
  const update = (path: string) => useSeoMetaStorage().updateSpintaxMetaData(router.resolve(path))

  backend.addFault({ operation: 'getSpintaxMetaData', hold: true, times: 1 })
  const late = update('/')
  // The fault works once, so the first request must be held before the second is sent, or the
  // wrong one could be caught.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const latest = update('/login')
  backend.release()
  await late
  // The answer for the first page has come in by now, but a newer update has been started since.
  expect(metaTitle.value).not.toBe('Home')
  await latest

  // Has no times limit, because both of the updates below have to fail.
  backend.addFault({ operation: 'getSpintaxMetaData', error: { errorCode: 'BROKEN' } })
  await expect(update('/login')).rejects.toMatchObject({ silent: true })
  // The failed request was for the page whose title is already held, so that title stays. The next
  // one is for another page and falls back to the default.
  expect(metaTitle.value).toBe('Login')
  await expect(update('/')).rejects.toMatchObject({ silent: true })
  expect(metaTitle.value).toBe(DEFAULT_TITLE)
})

test("each navigation asks with the route's parameters, unless they are secret", async () => {
  const { backend, router } = await setUpAnalytics({ prepare: (backend) => backend.setSpintaxMetaData('home', {}) })
  // Registered after the set-up, so the two navigations below are the ones that ask.
  followRouteMetaData(router)
  await router.push('/event/1/2')
  await router.push('/pwdreset/123/abc')

  await eventually(() => expect(backend.inputsOf('getSpintaxMetaData')).toHaveLength(2))
  // The order of the requests is left open, and the length check above rules out extra ones. The
  // path parts 1 and 2 arrive as one value, '1&2', while the secret page gives away neither its
  // name nor its parameters.
  expect(backend.inputsOf('getSpintaxMetaData')).toEqual(
    expect.arrayContaining([
      { routeName: 'sport-event-details', routeParams: [{ key: ':sportid', value: '1&2' }], ts: 0 },
      { routeName: 'secret', routeParams: [], ts: 0 },
    ]),
  )
})
