/*
 * Mounts the casino's tab strip with a real router and follows one visit from the slots tab into a
 * nested live address and back to the start of that tab.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test } from 'vitest'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import CasinoNavigationRouteComponent from './CasinoNavigationRouteComponent.vue'

test('a nested route marks its tab, a tab without a page is left out, and the active tab leads to its start', async () => {
  const { router } = await setUpCasino()
  const strip = mount(CasinoNavigationRouteComponent)
  onTestFinished(() => strip.unmount())
  const active = () => strip.get('[aria-current]')
  expect(strip.findAll('a').map((tab) => tab.text())).toEqual(['Slots', 'Live casino', 'Quick games'])
  expect(active().text()).toBe('Slots')

  await router.push('/live-casino/all/roulette')
  await eventually(() => expect(active().text()).toBe('Live casino'))
  // The tab is already active, so the click has to drop the nested part of the address.
  await active().trigger('click')
  await eventually(() => expect(router.currentRoute.value.path).toBe('/live-casino'))
  // The array has to match in length too, so the direct `push` above must not have been logged as
  // a click.
  expect(dataLayerEntries('swiperTabsNavigation')).toMatchObject([{ click_text: 'Live casino' }])
})
