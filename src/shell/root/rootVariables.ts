import { watchEffect } from 'vue'
import { getViewportDimension, type ViewportDimension } from '@/kernel/dom/measurements'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { useHeaderStore } from '@/stores/layout/useHeaderStore'

function setPixels(variable: string, pixels: number): void {
  const { style } = document.documentElement
  if (pixels > 0) style.setProperty(variable, `${Math.round(pixels)}px`)
  else style.removeProperty(variable)
}

/** Keeps "--viewport-height" of the root element true. */
export function useViewportHeight(): void {
  const write = ({ viewportHeight }: ViewportDimension) => setPixels('--viewport-height', viewportHeight)
  // Before there is a page: a change to a variable of the root restyles every element.
  write(getViewportDimension())
  useWindowResize(write)
}

/** Shows the measured height of the header as "--HeaderHeight"; without a header the token's value holds. */
export function useHeaderHeight(): void {
  const header = useHeaderStore()
  watchEffect(() => setPixels('--HeaderHeight', header.height))
}
