import './expandableContent.css'
import { computed, toValue } from 'vue'
import { sleep } from '@/kernel/async/sleep'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { type ExpandableBlockSources, type ExpandToggle, useSaveExpandableSportlineBlockState } from './expandedBlocks'

export const expandAnimationDuration = 240
const FOLD_DURATION = 1

/** A height cannot be animated to "auto", so the content is held at a measured one for a while, and then let go. */
export async function playExpandAnimation(
  { style }: HTMLElement,
  { duration, maxHeight }: { duration: number; maxHeight: number },
): Promise<void> {
  Object.assign(style, { willChange: 'visibility, max-height', maxHeight: `${maxHeight}px`, visibility: 'visible' })
  await sleep(duration)
  Object.assign(style, { willChange: '', maxHeight: '', visibility: '' })
}

/** The host gives `content` the class "expandable-content", and "expandable-content--hidden" while it is folded. */
export function useExpandableSportlineBlock({
  content,
  ...block
}: ExpandableBlockSources & { content: OptionalSource<HTMLElement> }) {
  const state = useSaveExpandableSportlineBlockState(block)
  const isAnimating = (key?: string | null) => !!key && state.activeExpandAnimation.value?.expandKey === key

  async function toggleExpandState({ value }: ExpandToggle): Promise<void> {
    const key = toValue(block.expandKey)
    const element = toValue(content)
    if (!key || !element || isAnimating(key)) return

    const maxHeight = Math.min(element.scrollHeight, document.body.offsetHeight)
    state.saveExpandedState(value)
    state.setExpandedState(value)
    state.setActiveExpandAnimation(key, value)
    await playExpandAnimation(element, { duration: value ? expandAnimationDuration : FOLD_DURATION, maxHeight })
    // Another block may have begun its own meanwhile.
    if (isAnimating(key)) state.removeActiveExpandAnimation()
  }

  return {
    isExpanded: state.isExpanded,
    isExpandable: state.isExpandable,
    expandAnimationActive: computed(() => isAnimating(toValue(block.expandKey))),
    expandAnimationDuration,
    toggleExpandState,
  }
}
