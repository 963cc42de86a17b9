/*
 * Checks the league star and the event star for a guest against a real router and the line's test
 * set-up. The league test calls the composable directly and the event test mounts the toggle
 * inside a link; both end by looking at the page reached.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { addLineRoutes } from '@testing/line/linePaths'
import { expectPage } from '@testing/routing/sampleRoutes'
import { setUpLine } from '@testing/line/setUpLine'
import { setUpRouter } from '@testing/routing/setUpRouter'
import SportlineEventFavoriteToggle from './SportlineEventFavoriteToggle.vue'
import { useLeagueFavoriteIndicator } from './useLeagueFavoriteIndicator'

const setUp = async () => setUpRouter((await setUpLine()).app, addLineRoutes)

test("a guest's first league star leads to the login page, and further taps do not", async () => {
  const router = await setUp()
  const onToggleState = vi.fn()
  // Each call builds a new indicator, so what one tap leaves behind for the next has to live in
  // the shared favorites data.
  const star = (leagueId: string) => useLeagueFavoriteIndicator({ sportId: '1', leagueId }, { onToggleState })

  await star('101').toggleLeagueFavoriteState()
  await expectPage(router, '/login')
  await router.push('/live')
  // League 101 is already pending. These taps add 102, remove 102 and remove 101, so the list
  // holds at least one league before each of them and none counts as the first star.
  for (const leagueId of ['102', '102', '101']) await star(leagueId).toggleLeagueFavoriteState()

  await expectPage(router, '/live')
  expect(onToggleState.mock.calls.map(([{ isFavorite }]) => isFavorite)).toEqual([true, true, false, false])
})

test('an event star toggles without opening the row under it, even where no page reports it', async () => {
  const router = await setUp()
  const warn = vi.spyOn(logger, 'warn').mockImplementation(() => {})
  const onClick = vi.fn()
  const props = { sportlineEventId: '1001', sportlineEventName: 'A - B', sportlineEventType: SportlineType.Live }
  // The toggle sits inside a link whose handler would catch a click that bubbled up.
  const star = mount(() => h('a', { onClick }, h(SportlineEventFavoriteToggle, props))).get('button')

  await star.trigger('click')
  await flushPromises()
  expect(star.attributes()).toMatchObject({ 'aria-label': expect.stringMatching(/: A - B$/), 'aria-pressed': 'true' })
  expect(onClick).not.toHaveBeenCalled()
  // Nothing provides the analytics here, so the injected fallback logs a warning and the toggle
  // still works.
  expect(warn).toHaveBeenCalledWith('Toggle event favorite state analytics is not provided')
  await expectPage(router, '/login')
})
