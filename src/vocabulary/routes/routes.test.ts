// @vitest-environment node
import { expect, test } from 'vitest'
import { isBaseRouteName } from '@/unused/vocabulary/nameGuards'
import { isMetaTagProperty, isScriptMetaProperty, isTitleMetaProperty } from './metaEntry'
import { isEGSRoute, isSportlineRoute } from './routeNameGuards'
import { CasinoRouteName, NativeRouteName, RouteName } from './routeNames'

test('no two pages share a name, or the router would replace one with the other', () => {
  // `RouteName` already contains the section tables. Listing one of them again would report each
  // of its names as a duplicate.
  const names = [RouteName, CasinoRouteName, NativeRouteName].flatMap((table) => Object.values(table))
  // `indexOf` finds the first occurrence, so a later repeat has a different index: of 'a', 'b',
  // 'a' the last is kept, and the failure message shows 'a'.
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])
})

// The last two rows hold a value and its key: only the value 'POKER_RULES_TOVU' counts as a casino
// page.
test.each([
  { name: 'home', isHome: false, base: true, casino: false, sportline: false },
  { name: 'home', isHome: true, base: true, casino: true, sportline: true },
  { name: 'sportline-live-events', isHome: false, base: true, casino: false, sportline: true },
  { name: 'promotions', isHome: true, base: true, casino: false, sportline: false },
  { name: 'POKER_RULES_TOVU', isHome: true, base: false, casino: true, sportline: false },
  { name: 'TOVU_POKER_RULES', isHome: true, base: false, casino: false, sportline: false },
])('$name (home flag $isHome) belongs to its sections', ({ name, isHome, base, casino, sportline }) => {
  // One flag feeds both section checks, which is why 'home' with the flag on belongs to both.
  expect([isBaseRouteName(name), isEGSRoute(name, isHome), isSportlineRoute(name, isHome)]).toEqual([
    base,
    casino,
    sportline,
  ])
})

// An empty entry is sound because no member breaks the rule. A member that is `undefined` counts
// as absent, while a single number makes the whole entry fail all three checks.
test.each([
  { entry: {}, title: true, tag: false, script: false },
  { entry: { property: 'og:title', content: 'a', type: undefined }, title: true, tag: true, script: false },
  { entry: { type: 'application/json' }, title: true, tag: false, script: true },
  { entry: { name: 'a', type: 'b', content: 1 }, title: false, tag: false, script: false },
  { entry: 'text', title: false, tag: false, script: false },
  { entry: null, title: false, tag: false, script: false },
])('the kinds of the meta entry $entry', ({ entry, title, tag, script }) => {
  expect([isTitleMetaProperty(entry), isMetaTagProperty(entry), isScriptMetaProperty(entry)]).toEqual([
    title,
    tag,
    script,
  ])
})
