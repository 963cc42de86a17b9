import { ref, shallowRef } from 'vue'
import { getClientDimension } from '@/kernel/dom/measurements'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { isPortraitByMediaQuery } from './orientation'

export interface DocumentDimensionOptions {
  /** Milliseconds. */
  debounce?: number
  /** Called after every measurement, the first one too. */
  onWindowResize?: () => void
}

/** The size and the orientation of the document, followed while the component is active. */
export function useDocumentDimensionSafeSubscribe(
  { debounce, onWindowResize }: DocumentDimensionOptions = { debounce: 100 },
) {
  const clientDimension = shallowRef({ clientHeight: 0, clientWidth: 0 })
  const isPortraitOrientation = ref(false)

  function measure() {
    clientDimension.value = getClientDimension()
    isPortraitOrientation.value = isPortraitByMediaQuery()
    onWindowResize?.()
  }

  measure()
  useWindowResize(measure, { debounce })

  return { clientDimension, isPortraitOrientation }
}
