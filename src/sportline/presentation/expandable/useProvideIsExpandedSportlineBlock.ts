/*
 * Holds the open or folded state of the blocks under one host and provides it, with its setter and
 * the running animation, to descendants. The map starts from the saved states, and each change
 * goes both to the map and to storage.
 */
import { provide, shallowReactive, shallowRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { readExpandedStates, writeExpandedState } from './savedExpandedStates'
import { type ExpandedStateUpdate, type ExpandAnimationState, mapKey, setterKey, animationKey } from './expandedBlocks'

/** For a page or a list that hosts blocks. */
export function useProvideIsExpandedSportlineBlock({ defaultValueRef }: { defaultValueRef: OptionalSource<boolean> }) {
  const states = shallowReactive(readExpandedStates())
  // One slot serves all blocks of the host, so a second animation replaces the first. Whoever
  // clears it should check that the key is still its own.
  const activeExpandAnimation = shallowRef<ExpandAnimationState['activeExpandAnimation']['value']>(null)
  const animation: ExpandAnimationState = {
    activeExpandAnimation,
    setActiveExpandAnimation: (expandKey, isExpanding) => (activeExpandAnimation.value = { expandKey, isExpanding }),
    removeActiveExpandAnimation: () => (activeExpandAnimation.value = null),
  }

  function setExpandedState({ expandKey, value }: ExpandedStateUpdate) {
    states.set(expandKey, value)
    writeExpandedState(expandKey, value)
  }

  provide(mapKey, states)
  provide(setterKey, setExpandedState)
  provide(animationKey, animation)

  const expandedStateMap: ReadonlyMap<string, boolean> = states
  // A block without an entry takes the default, and is open when that is missing too. A stored
  // false stays false, as ?? passes over only null and undefined.
  return {
    expandedStateMap,
    /** For a list that lays its blocks out itself. */
    isBlockExpanded: (expandKey: string) => states.get(expandKey) ?? toValue(defaultValueRef) ?? true,
    setExpandedState,
    ...animation,
  }
}
