/*
 * Checks the settings stores together, from a site configuration answer to the values that the
 * pages and requests read. Each test sets up a fresh app, feeds configuration through configure,
 * and then reads the same store again after further changes. Beyond plain values, the tests cover
 * identity of records, the hand-over of odds between guest and customer, and toggles kept in local
 * storage.
 */
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { SportsbookUIVersion, TimerMode } from '@/api/enums/settings'
import type { SiteConfigAnswer } from '@/api/site-config/siteConfig'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { SportlineRouteName } from '@/vocabulary/routes/routeNames'
import { defaultSportSegmentsSettings } from './segmentSettings'
import { useSportlineTopEventsSettings, useSportSegmentsSettings } from './settingAccessors'
import { useOddsStore } from './useOddsStore'
import { useEventsResponseMockFromStorage } from './useEventsResponseMock'
import { useSportlineDebugStore } from './useSportlineDebugStore'
import { useSportlineSettingsStore } from './useSportlineSettingsStore'

const { IS_ODDS_TYPE_AMERICAN, IS_ODDS_TYPE_CLASSIC } = CustomerConfig

/**
 * May be called again within a test: the store returned earlier then shows the new configuration
 * too.
 */
function configure(answer: SiteConfigAnswer) {
  useSiteConfigStore().handleSiteConfigSettings(answer)
  return useSportlineSettingsStore()
}

test('a 0 takes the default for some intervals and is passed on for others', async () => {
  await setUpApp()
  const settings = configure({
    sportEvents: { sportLineUpdateInterval: 0, sportLineLiveUpdateInterval: 0, sportLinePrematchUpdateInterval: 0 },
  })
  expect(settings.sportLineUpdateInterval).toBe(10_000)
  // The live interval falls back on ?? and keeps its 0, while the coming one uses || and becomes a
  // minute.
  expect(useSportSegmentsSettings(SportlineRouteName.SPORTLINE_LIVE_EVENTS).value).toMatchObject({
    liveUpdateInterval: 0,
    comingUpdateInterval: 60_000,
  })
  expect(useSportSegmentsSettings(SportlineRouteName.SPORTLINE_CYBERSPORT).value.isPageEnabled).toBe(false)
  expect(useSportSegmentsSettings('elsewhere').value).toEqual(defaultSportSegmentsSettings)

  // The interval is configured in seconds and read in milliseconds, so 5 must come out as 5000.
  configure({
    sportEvents: { sportLineUpdateInterval: 5 },
    sportsbook: { sportsbookUIVersion: { sportsbookUITopPageVersion: SportsbookUIVersion.V1 } },
  })
  expect(settings).toMatchObject({
    sportLineUpdateInterval: 5000,
    isTopEventsEnabled: true,
    isEventDetailsDefaultLayoutEnabled: false,
  })
})

test('the parse settings stay the same record until their own content changes', async () => {
  await setUpApp()
  // The sports are listed with id 2 first and with capitals, to show that neither carries over
  // into the results.
  const sportLine = {
    cybersportV2Enabled: true,
    sportUrlMapping: [
      { sportId: 2, sportUrl: 'Tennis' },
      { sportId: 1, sportUrl: 'Football' },
    ],
    sportConfigurationV2: [{ sportFamily: 'Soccer', config: { timerMode: TimerMode.SECONDS, widgetType: 'NONE' } }],
  }
  const settings = configure({ sportLine })
  const first = settings.parseSportlineSettings
  // toEqual passes over keys whose value is undefined, which is why progressBarType is not listed.
  expect(first).toEqual({
    sportSegmentMapping: { esport: { id: 'cyberSport' } },
    sportFamilyMapping: { 1: 'football', 2: 'tennis' },
    sportRepresentationSettings: { Soccer: { useFullProgress: true } },
    canUseZeroMargin: false,
  })
  expect(settings.allowedSportFamily.slice(0, 2)).toEqual(['football', 'tennis'])
  // Its last place is also its first, so the family is not repeated further down the list.
  expect(settings.allowedSportFamily.lastIndexOf('tennis')).toBe(1)

  // toBe compares identity. A changed relatedEventsLimit is no part of the parse settings and must
  // give back the very same record, whereas zero margin, in the next check, feeds
  // canUseZeroMargin.
  expect(configure({ sportLine: { ...sportLine, relatedEventsLimit: 3 } }).parseSportlineSettings).toBe(first)
  expect(configure({ sportLine: { ...sportLine, zeroMarginEnabled: true } }).parseSportlineSettings).not.toBe(first)
})

test("a guest's American odds reach the flags at once and stay on the device, until a login brings the server's", async () => {
  const { backend } = await setUpApp({ session: true })
  const sportLine = { doRemoveDuplicateEvents: true, marketSubgroupsStatusEnabled: true }
  const settings = configure({ sportLine: { ...sportLine, oddsFormatSwitcherEnabled: true } })
  const odds = useOddsStore()
  // Nothing was chosen yet: the odds store writes its default to the device when it is created.
  expect(localStorage.getItem('odd-type')).toBe(IS_ODDS_TYPE_CLASSIC)

  odds.setCustomerOdd(IS_ODDS_TYPE_AMERICAN)
  // The joined string pins the order of the flags as well as their presence.
  expect(settings.defaultRestApiFlags.join()).toBe('reg,urlv2,orn2,cn,nodup,AMERICAN_ODDS_TYPE,cmg')
  expect(useSportlineTopEventsSettings().flags.value).not.toContain('nodup')
  expect(localStorage.getItem('odd-type')).toBe(IS_ODDS_TYPE_AMERICAN)

  // The slip goes back to decimal odds once the site no longer offers a choice, and so must the line.
  configure({ sportLine })
  expect(settings.defaultRestApiFlags).not.toContain('AMERICAN_ODDS_TYPE')

  // Set before the login, so that the watcher finds the server's choice when the login wakes it.
  useCustomerDataStore().customerOddTypeConfig = IS_ODDS_TYPE_CLASSIC
  useAuthStore().setLoggedIn(true)
  // Watchers run after the current code by default, so the store has not taken the new value until
  // the next tick.
  await nextTick()
  expect(odds.currentOddsType).toBe('CLASSIC')

  // Classic is already in force, so this call must send nothing. The list expected below has one
  // entry, and a second request would fail the match.
  odds.setCustomerOdd(IS_ODDS_TYPE_CLASSIC)
  odds.setCustomerOdd(IS_ODDS_TYPE_AMERICAN)
  // setCustomerOdd does not wait for its request, so the test has to poll for it.
  await eventually(() => {
    expect(backend.inputsOf('setAdditionalPropsUser')).toMatchObject([
      { config: IS_ODDS_TYPE_AMERICAN, value: { value: 'AMERICA' } },
    ])
  })
})

test.each([true, false])("stored toggles work only from a developer's address: %s", async (isDevIP) => {
  await setUpApp()
  localStorage.setItem('LS_DEV_BETS_IN_STEAMS_ENABLED_KEY', 'true')
  // The second id is a string, which makes that event malformed; only the first may come through.
  localStorage.setItem('SPORTLINE_EVENT_RESPONSE_MOCK', '[{"id":1},{"id":"2"}]')
  useRootStore().setDevIP(isDevIP)
  expect(useSportlineSettingsStore()).toMatchObject({ isBetsInStreamsEnabled: isDevIP, isVirtualListEnabled: false })
  expect(useEventsResponseMockFromStorage().value).toEqual(isDevIP ? [{ id: 1 }] : [])

  const debug = useSportlineDebugStore()
  debug.setDevBetsInStreamsEnabled(false)
  debug.saveDevBetsInStreamsEnabled()
  // Saving a toggle that is off removes its key instead of storing "false".
  expect(localStorage.getItem('LS_DEV_BETS_IN_STEAMS_ENABLED_KEY')).toBeNull()
})
