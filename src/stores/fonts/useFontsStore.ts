import { defineStore } from 'pinia'
import { ref } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { loadFontsUrls } from './webFonts'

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
