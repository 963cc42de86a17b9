/*
 * Runs catalog clicks and delayed openings against a replaced `window.open`, and checks the
 * address, the target and the fate of the tab. `setUp` decides whether the user is a developer,
 * which catalog address is configured and what the replaced function returns. The click test goes
 * the whole way over the bus; the others call the composable directly.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { useGlobalSportlineEvents } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { useOpenInCatalog } from './useOpenInCatalog'
import { useSportlineCatalogClick } from './useSportlineCatalogClick'

const CATALOG = 'https://office.example/catalog'

async function setUp({ isDeveloper = true, sportlineCatalogUrl = CATALOG, tab = null as object | null }) {
  const line = await setUpScriptedLine()
  line.backend.patchRootSettings({ isNT: isDeveloper })
  await feedBootAnswers()
  line.configure({ sportLine: { sportlineCatalogUrl } })

  // The default `tab` of null is what a browser returns for a blocked pop-up.
  const open = vi.fn((_url: string, _target: string) => tab)
  const { open: realOpen } = window
  Object.assign(window, { open })
  // Runs after a failed test as well, so the replacement does not leak into the next one.
  onTestFinished(() => void Object.assign(window, { open: realOpen }))
  return open
}

test.each([
  { isDeveloper: true, ctrlKey: true, opened: [[`${CATALOG}?sport=1&league=7`, '_blank']] },
  { isDeveloper: true, ctrlKey: false, opened: [] },
  { isDeveloper: false, ctrlKey: true, opened: [] },
])('developer: $isDeveloper, Ctrl: $ctrlKey opens $opened', async ({ isDeveloper, ctrlKey, opened }) => {
  const open = await setUp({ isDeveloper })
  // Initialised twice on purpose: one click must still open one tab, not one per call.
  useGlobalSportlineEvents().onInit()
  useGlobalSportlineEvents().onInit()
  const click = new MouseEvent('click', { ctrlKey, cancelable: true })

  // The parameters come out in the order of the composable's own list of names, sport before
  // league, whatever the order here. The unset event id is left out.
  useSportlineCatalogClick({ leagueId: '7', sportId: () => '1', eventId: '' }).onCatalogClick(click)

  expect(open.mock.calls).toEqual(opened)
  // The click is consumed only if the catalog opens; otherwise the link keeps its normal
  // behaviour.
  expect(click.defaultPrevented).toBe(opened.length > 0)
})

test('a tab that waits for its ids is sent on, or closed when there are none', async () => {
  const tab = { close: vi.fn(), location: { replace: vi.fn() } }
  await setUp({ tab })
  const { openInCatalogWhenResolved } = useOpenInCatalog()

  await openInCatalogWhenResolved(async () => ({ marketId: 2, eventId: 1 }))
  expect(tab.location.replace).toHaveBeenCalledWith(`${CATALOG}?market=2&event=1`)
  expect(tab.close).not.toHaveBeenCalled()

  // The blank tab is already open when the lookup gives null, so it has to be closed again.
  await expect(openInCatalogWhenResolved(async () => null)).rejects.toThrow('not resolved')
  expect(tab.close).toHaveBeenCalledOnce()
})

test('a window of the in-app browser is replaced', async () => {
  // A tab without `location` cannot be sent on, so it is closed and a second one is opened with
  // the final address.
  const tab = { close: vi.fn() }
  const open = await setUp({ tab })

  await useOpenInCatalog().openInCatalogWhenResolved(async () => ({ eventId: 1 }))

  expect(tab.close).toHaveBeenCalledOnce()
  expect(open).toHaveBeenLastCalledWith(`${CATALOG}?event=1`, '_blank')
})

// `tabs` tells how far each attempt got: a missing address fails before a tab is tried, a blocked
// one after the first try.
test.each([
  { sportlineCatalogUrl: '', message: 'tovu.sportline.catalog.url is not configured!', tabs: 0 },
  { sportlineCatalogUrl: CATALOG, message: 'popup-blocked', tabs: 1 },
])('opening fails with "$message"', async ({ sportlineCatalogUrl, message, tabs }) => {
  const open = await setUp({ sportlineCatalogUrl })

  await expect(useOpenInCatalog().openInCatalogWhenResolved(async () => ({ eventId: 1 }))).rejects.toThrow(message)
  expect(open).toHaveBeenCalledTimes(tabs)
})
