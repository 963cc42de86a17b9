import { getCurrentInstance, type MaybeRefOrGetter, onActivated, onDeactivated, ref, toValue, watch } from 'vue'
import { isInParkedPage } from '@/kernel/lifecycle/activity'
import { onShellBackButton } from '@/platform/onShellBackButton'
import { getBackLayers } from './backPresses'

/**
 * For a layer that covers the page without an address of its own. While it is open and on top, the back button calls
 * `close` instead of leaving the page. The history does not grow, and the router's own ways back still work.
 */
export function useCloseOnBack(close: () => unknown, isOpen: MaybeRefOrGetter<boolean> = true): void {
  const layers = getBackLayers()
  const layer = () => void close()

  // A page that is parked with an open layer must not take the next page's way back.
  const component = getCurrentInstance()
  const isParked = ref(isInParkedPage(component))
  if (component) {
    onActivated(() => (isParked.value = false))
    onDeactivated(() => (isParked.value = true))
  }

  watch(
    () => toValue(isOpen) && !isParked.value,
    (isNowOpen, _wasOpen, onCleanup) => {
      if (!isNowOpen) return
      layers.push(layer)
      // On the first page there is no step to undo: left alone, the shell would close the app.
      const stopListening = onShellBackButton(() => layers.at(-1) === layer && layer())
      onCleanup(() => {
        layers.splice(layers.indexOf(layer), 1)
        stopListening()
      })
    },
    { immediate: true },
  )
}
