import { computed, inject, type InjectionKey, type Ref, shallowReactive, shallowRef, toRef, toValue, watch } from 'vue'
import { isString } from '@/kernel/guards/guards'
import { noop } from '@/kernel/values/functions'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { readExpandedStates, writeExpandedState } from './savedExpandedStates'

/** The state that a headline asks for. */
export interface ExpandToggle {
  value: boolean
}

export interface ExpandedStateUpdate extends ExpandToggle {
  expandKey: string
}

export interface ExpandableBlockSources {
  /** A block without a key cannot be folded. */
  expandKey: OptionalSource<string>
  isDefaultExpanded?: OptionalSource<boolean>
}

export interface ExpandAnimationState {
  activeExpandAnimation: Readonly<Ref<{ expandKey: string; isExpanding: boolean } | null>>
  setActiveExpandAnimation: (expandKey: string, isExpanding: boolean) => void
  removeActiveExpandAnimation: () => void
}

export const mapKey: InjectionKey<Map<string, boolean>> = Symbol('sportline-expanded-block-map')
export const setterKey: InjectionKey<(update: ExpandedStateUpdate) => void> = Symbol(
  'sportline-set-expanded-block-state',
)
export const animationKey: InjectionKey<ExpandAnimationState> = Symbol('sportline-active-expand-animation')

const NO_ANIMATION: ExpandAnimationState = {
  activeExpandAnimation: /* @__PURE__ */ shallowRef(null),
  setActiveExpandAnimation: noop,
  removeActiveExpandAnimation: noop,
}

/** A block's state on its page. Open unless told otherwise. */
export function useInjectIsExpandedSportlineBlock({ expandKey, isDefaultExpanded }: ExpandableBlockSources) {
  const states = inject(mapKey, undefined) ?? shallowReactive(new Map<string, boolean>())
  const showExpandedState = (update: ExpandedStateUpdate) => void states.set(update.expandKey, update.value)
  const applyUpdate = inject(setterKey, showExpandedState)

  function setExpandedState(value: boolean) {
    const key = toValue(expandKey)
    if (key) applyUpdate({ expandKey: key, value })
  }

  return {
    isExpanded: computed(() => states.get(toValue(expandKey) ?? '') ?? toValue(isDefaultExpanded) ?? true),
    setExpandedState,
    /** Tells the page, and saves nothing. */
    showExpandedState,
  }
}

/** A block's state, which outlives the page even without a provider. Folded unless told otherwise. */
export function useSaveExpandableSportlineBlockState(block: ExpandableBlockSources) {
  const getKey = () => toValue(block.expandKey)
  const getDefault = () => toValue(block.isDefaultExpanded) ?? false
  const { isExpanded, setExpandedState, showExpandedState } = useInjectIsExpandedSportlineBlock({
    expandKey: getKey,
    isDefaultExpanded: getDefault,
  })

  // A default is no choice of the visitor's, so it is not saved.
  watch(
    getKey,
    (key) => key && showExpandedState({ expandKey: key, value: readExpandedStates().get(key) ?? getDefault() }),
    { immediate: true },
  )

  function saveExpandedState(value = isExpanded.value) {
    const key = getKey()
    if (key) writeExpandedState(key, value)
  }

  return {
    isExpandable: toRef(() => isString(getKey())),
    isExpanded,
    setExpandedState,
    saveExpandedState,
    ...inject(animationKey, NO_ANIMATION),
  }
}
