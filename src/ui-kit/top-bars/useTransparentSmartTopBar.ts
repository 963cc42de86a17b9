import { nextTick, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useThemeStore } from '@/stores/theme/useThemeStore'

/** With the overlay on, the status bar is dark for as long as the page's picture lies under it. */
export function useTransparentSmartTopBar(hasStatusbarOverlay: MaybeRefOrGetter<boolean> = true) {
  const theme = useThemeStore()
  const isScrolled = ref(false)
  let isActive = false

  // Waits until the page is painted, so that the status bar does not change ahead of it.
  async function setActive(value: boolean) {
    if (isActive === value) return
    isActive = value
    if (!toValue(hasStatusbarOverlay)) return
    await nextTick()
    await nextAnimationFrame()
    theme.setCustomStatusbarColor(value && !isScrolled.value)
  }

  useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SCROLL, ({ scrollTop }) => {
    isScrolled.value = scrollTop > 0
    if (toValue(hasStatusbarOverlay)) theme.setCustomStatusbarColor(!isScrolled.value)
  })
  onComponentActivated(() => setActive(true))
  onComponentDeactivated(() => setActive(false))

  return { isScrolled }
}
