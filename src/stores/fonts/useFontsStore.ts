import { defineStore } from 'pinia'
import { ref } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isPrerendering } from '@/kernel/environment/environmentRecord'

/** Resolves when the fonts can be used, or when the wait for them was given up. Never rejects. */
async function loadFontsUrls(): Promise<void> {
  const origin = getNativeAppConfig().webFontsOrigin
  const probe = origin
    ? await import('./webFonts').then(({ requestWebFonts }) => requestWebFonts(origin)).catch(() => undefined)
    : undefined
  await nextAnimationFrame()
  await document.fonts?.ready
  probe?.remove()
}

export const useFontsStore = defineStore('fonts', () => {
  /** Text has its final measures: the web fonts have arrived, or the wait for them was given up. */
  const isFontsLoaded = ref(false)

  async function loadFonts() {
    if (!isPrerendering()) {
      await loadFontsUrls()
      await nextAnimationFrame()
    }
    isFontsLoaded.value = true
  }

  return { isFontsLoaded, loadFonts }
})
