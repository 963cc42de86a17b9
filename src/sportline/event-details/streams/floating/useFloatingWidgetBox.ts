import {
  computed,
  inject,
  type InjectionKey,
  type MaybeRefOrGetter,
  onMounted,
  provide,
  ref,
  toValue,
  watch,
} from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'

type GetParent = () => Element | null | undefined

/** So much of the viewport's top lies under the top bar. */
const COVERED_HEIGHT = 56

const floatingBoxParentKey: InjectionKey<GetParent> = Symbol('sportline-get-floating-box-parent')

/** Names the element whose leaving the screen makes the box inside it float. */
export function useProvideGetFloatingBoxParent(element: OptionalSource<Element>): void {
  provide(floatingBoxParentKey, () => toValue(element))
}

export function useInjectGetFloatingBoxParent(fallback: GetParent): GetParent {
  return inject(floatingBoxParentKey, undefined) ?? fallback
}

export function useFloatingWidgetBox({
  wrapper,
  isFloatingModeEnabled,
}: {
  wrapper: OptionalSource<Element>
  isFloatingModeEnabled: MaybeRefOrGetter<boolean>
}) {
  const fullscreen = useAppFullscreenStore()
  const getParent = useInjectGetFloatingBoxParent(() => toValue(wrapper)?.parentElement)
  const isOutOfView = ref(false)
  const isClosedByHand = ref(false)

  function onScroll(): void {
    // Turning the screen for a full-screen picture moves the page under it.
    if (!toValue(isFloatingModeEnabled) || fullscreen.isAppInFullscreenMode) return
    const place = getParent()?.getBoundingClientRect()
    if (!place) return
    if (place.top > 0) isClosedByHand.value = false
    isOutOfView.value = place.top + place.height < COVERED_HEIGHT
  }

  const { subscribe, unsubscribe } = useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SCROLL, onScroll, {
    onBeforeMountDisabled: true,
  })

  function followSwitch(isEnabled: boolean): void {
    if (isEnabled) return subscribe()
    unsubscribe()
    isOutOfView.value = false
  }

  watch(() => toValue(isFloatingModeEnabled), followSwitch, { immediate: true })
  // The page may have been scrolled while the content was loading.
  onMounted(onScroll)

  return {
    isPositionFixed: computed(() => isOutOfView.value && !isClosedByHand.value),
    closeFrame: () => void (isClosedByHand.value = true),
    addScrollListener: subscribe,
    removeScrollListener: unsubscribe,
  }
}
