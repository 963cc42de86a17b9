/*
 * Derives an observer's root margin from the CSS sizes on the body and the bar heights in the
 * header store, and recomputes it when either changes.
 */
import { computed, ref } from 'vue'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { useHeaderStore } from './useHeaderStore'

const RESIZE_DEBOUNCE_MS = 100

function readStaticSizes() {
  const style = getComputedStyle(document.body)
  // An unset property parses to NaN, which becomes 0; "56px" gives 56.
  const read = (name: string) => Number.parseFloat(style.getPropertyValue(name)) || 0
  return { inset: read('--SafeAreaInsetTop'), header: read('--HeaderHeight') }
}

/** An intersection root margin that leaves out what the header and the tab bar cover. */
export function useHeaderOverlapRootMargin() {
  const bars = useHeaderStore()
  const sizes = ref(readStaticSizes())
  useWindowResize(() => (sizes.value = readStaticSizes()), { debounce: RESIZE_DEBOUNCE_MS })

  const rootMargin = computed(() => {
    // The larger header height counts: inset 20, measured 50 and CSS 56 give "-76px".
    const top = sizes.value.inset + Math.max(bars.height, sizes.value.header)
    return `-${Math.round(top)}px 0px -${Math.round(bars.tabBarOverlapHeight)}px 0px`
  })
  return { rootMargin }
}
