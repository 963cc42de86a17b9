/*
 * Checks icons from loading to drawing: the registry fills once, mounted icons then gain their
 * references, and a failing network is tried again at a slow pace. The other tests cover size,
 * direction, paint, keyboard use and the choice of a sport's icon. Each test runs in an
 * application scope of its own.
 */
import { mount } from '@vue/test-utils'
import { loadIconSymbols } from 'virtual:icon-symbols'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { IconDirection } from '@/vocabulary/icons/IconDirection'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { loadIcons } from './loadIcons'
import SportIcon from './SportIcon.vue'
import VIcon from './VIcon.vue'

// Spying keeps the real loader at work, so only the test of a failing network has to replace it.
vi.mock('virtual:icon-symbols', { spy: true })

// A new scope brings an empty registry and a load that has not begun; otherwise the first icon
// state could depend on the order of tests.
beforeEach(() => void provideAppScope(createApp({}), createAppScope()))
// Runs even when a test fails halfway, so fake timers cannot stall the next one.
afterEach(() => void vi.useRealTimers())

test('an icon keeps its place until the references arrive, which are loaded once', async () => {
  const icon = mount(VIcon, { props: { name: 'bell' } })
  expect(icon.attributes('width')).toBe('20')
  expect(icon.get('use').attributes('href')).toBeUndefined()

  // Both calls must give the same promise, which shows that they share one load.
  expect(loadIcons()).toBe(loadIcons())
  await loadIcons()
  await nextTick()
  expect(icon.get('use').attributes('href')).toMatch(/^#icon-bell-/)
})

// The second answer resolves, but holds no symbols. The registry stays empty, so it leads to the
// same pause as a rejection.
test.each([
  { answer: 'none', load: () => Promise.reject(new TypeError('Failed to fetch')) },
  { answer: "a stranger's page", load: async () => '<!doctype html><title>Welcome to our Wi-Fi</title>' },
])('icons that the network withholds ($answer) appear by themselves later, without a storm', async ({ load }) => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockReturnValue()
  const asked = vi.mocked(loadIconSymbols).mockClear().mockImplementation(load)
  const icon = mount(VIcon, { props: { name: 'bell' } })
  void loadIcons()
  // With 10 seconds between rounds, a minute holds about seven at most; the limit of 20 leaves
  // room for more than one attempt in a round.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked.mock.calls.length).toBeLessThan(20)
  expect(icon.get('use').attributes('href')).toBeUndefined()

  // The real loader answers again, and 15 seconds outlast the pause of 10, so another round falls
  // within them.
  asked.mockRestore()
  await vi.advanceTimersByTimeAsync(15_000)
  expect(icon.get('use').attributes('href')).toMatch(/^#icon-bell-/)
})

// 42 is missing from the list of pixel sizes, so it falls back to 20.
test.each([
  [IconSize.SIZE_16, '16'],
  [IconSize.SIZE_42, '20'],
  [IconSize.DEFAULT, '20'],
  [IconSize.FULL_SIZE, '100%'],
])('the size %s is drawn at %s', (size, width) => {
  expect(mount(VIcon, { props: { size } }).attributes('width')).toBe(width)
})

test.each([
  ['arrow', true],
  ['cross', false],
] as const)('%s turns: %s', (name, turns) => {
  // Both icons get the same direction; only the arrow is among the turnable ones.
  expect(mount(VIcon, { props: { name, direction: IconDirection.UP } }).classes('v-icon--north')).toBe(turns)
})

test("a caller's fill reaches the strokes too", () => {
  expect(mount(SportIcon, { attrs: { style: 'fill: red' } }).attributes('style')).toContain('--IconPaint: red')
})

test('a clickable icon is a named button that answers to the keyboard', async () => {
  const onClick = vi.fn()
  const icon = mount(VIcon, { props: { isClickable: true, actionLabel: 'Close' }, attrs: { onClick } })
  // Only a key press is sent, so the component itself has to turn it into a click.
  await icon.trigger('keydown', { key: 'Enter' })

  expect(icon.attributes()).toMatchObject({ role: 'button', 'aria-label': 'Close' })
  expect(onClick).toHaveBeenCalledOnce()
})

test.each([
  ['IceHockey', 'sport-icehockey'],
  ['esport-dota', 'esport-dota'],
  ['tiddlywinks', 'sport'],
])('the sport %s draws %s', async (sportName, name) => {
  await loadIcons()
  expect(mount(SportIcon, { props: { sportName } }).getComponent(VIcon).props('name')).toBe(name)
})
