/*
 * Measures the content on mount, when its direct children or attributes change, and when its
 * intersection is reported. The minimum height is returned only once the store holds a height
 * above zero; before that no style is set.
 */
import { useMutationObserver } from '@vueuse/core'
import { computed, onMounted, type Ref } from 'vue'
import { useIntersectionObserver } from '@/kernel/observers/useIntersectionObserver'
import { useHeaderStore } from '@/stores/layout/useHeaderStore'

/** Keeps the height of the header's content in the header store. */
export function useTheHeaderPhone(content: Readonly<Ref<HTMLElement | null>>) {
  const header = useHeaderStore()
  const isCalculated = computed(() => header.height > 0)

  function measure() {
    if (content.value) header.setHeight(content.value.offsetHeight)
  }

  onMounted(measure)
  useMutationObserver(content, measure, { childList: true, attributes: true })
  useIntersectionObserver(content, measure, undefined, true)

  return {
    isCalculated,
    headerStyles: computed(() => (isCalculated.value ? { minHeight: 'var(--HeaderHeight)' } : undefined)),
  }
}
