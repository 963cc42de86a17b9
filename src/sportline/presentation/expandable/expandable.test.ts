/*
 * Checks how a block folds, how its state is saved and restored, and how the opening animation
 * holds off further taps. Each call of `onPage` mounts a new provider with a block below it and so
 * acts as a fresh page, which shares nothing but local storage with the one before. The storage is
 * emptied and the timers are faked before each test, so time moves only when a test advances it.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { useInjectIsExpandedSportlineBlock } from './expandedBlocks'
import { useProvideIsExpandedSportlineBlock } from './useProvideIsExpandedSportlineBlock'
import { EXPAND_STATE_STORAGE_KEY } from './savedExpandedStates'
import { expandAnimationDuration, useExpandableSportlineBlock } from './useExpandableSportlineBlock'

/** Opens a page, and runs `use` in a component on it. */
function onPage<Result>(use: () => Result): Result {
  const results: Result[] = []
  const Block = { setup: () => (results.push(use()), () => null) }
  // Two components are needed, because a component cannot inject what it provides itself.
  mount({ setup: () => (useProvideIsExpandedSportlineBlock({ defaultValueRef: true }), () => h(Block)) })
  const [result] = results
  if (!result) throw new Error('Nothing was mounted')
  return result
}

function useBlock(expandKey: string | null, isDefaultExpanded?: boolean) {
  const content = document.createElement('div')
  return { content, ...useExpandableSportlineBlock({ content, expandKey, isDefaultExpanded }) }
}

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

test('an untouched block follows its default, which is never saved', () => {
  expect(onPage(() => useBlock('a')).isExpanded.value).toBe(false)
  expect(onPage(() => useBlock('a', true)).isExpanded.value).toBe(true)
  // A block that only reads the state is open by default, whereas the toggling block in the first
  // line, equally without a default, is folded.
  expect(onPage(() => useInjectIsExpandedSportlineBlock({ expandKey: 'a' })).isExpanded.value).toBe(true)
  expect(localStorage.getItem(EXPAND_STATE_STORAGE_KEY)).toBeNull()
})

// A record of another block, an array, a state that is no boolean and unreadable text: none of
// them may keep the new state from being saved and read back.
test.each(['{"other":true}', '[1]', '{"a":"yes"}', 'not JSON'])(
  'a fold outlives its page, stored over %s',
  async (stored) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    localStorage.setItem(EXPAND_STATE_STORAGE_KEY, stored)
    const block = onPage(() => useBlock('a', true))
    void block.toggleExpandState({ value: false })
    // Folding is expected to have no animation to wait for, so a single millisecond is enough.
    await vi.advanceTimersByTimeAsync(1)

    expect(block.expandAnimationActive.value).toBe(false)
    expect(onPage(() => useBlock('a', true)).isExpanded.value).toBe(false)
  },
)

test('a block ignores taps while it opens, and its neighbours do not', async () => {
  const { first, second } = onPage(() => ({ first: useBlock('a'), second: useBlock('b') }))
  void first.toggleExpandState({ value: true })
  // Arrives while the block is still opening and has to be dropped, so the block stays expanded.
  void first.toggleExpandState({ value: false })
  expect(first.isExpanded.value).toBe(true)
  expect(first.content.style.visibility).toBe('visible')

  // The second block starts 10 ms before the first one is done. After those 10 ms the first has
  // its inline styles cleared, and its end must not stop the animation of the second, which has
  // just begun.
  await vi.advanceTimersByTimeAsync(expandAnimationDuration - 10)
  void second.toggleExpandState({ value: true })
  await vi.advanceTimersByTimeAsync(10)
  expect(first.content.style.cssText).toBe('')
  expect([second.isExpanded.value, second.expandAnimationActive.value]).toEqual([true, true])
})

test('a block without a key cannot be toggled', async () => {
  const block = onPage(() => useBlock(null))
  // No timer is advanced here, so the awaited call must return without waiting for an animation.
  await block.toggleExpandState({ value: true })
  expect([block.isExpandable.value, block.isExpanded.value]).toEqual([false, false])
})
