/*
 * Copies a screen's colour source into two refs for as long as its registration lasts. Both start
 * methods go through `startWatcher`, which throws while another source is registered and otherwise
 * returns the function that releases the place and empties both refs.
 */
import { defineStore } from 'pinia'
import { ref, watch, type WatchSource } from 'vue'

export type HeaderColorSource = WatchSource<string | undefined>

/** The colour that the shown screen wants for the modal header. One screen at a time may feed it. */
export const useThemeColorStore = defineStore('theme-color', () => {
  /** A header colour type, or "custom" for `customHeaderColor`. */
  const customModalHeaderType = ref<string>()
  const customHeaderColor = ref<string>()
  let registration: { refusal: string } | undefined

  function startWatcher(source: HeaderColorSource, write: (value?: string) => void, refusal: string): () => void {
    if (registration) throw new Error(registration.refusal)
    // A new object for each start, so that its identity tells this owner from a later one.
    const own = (registration = { refusal })
    const stopWatching = watch(source, write, { immediate: true })

    return () => {
      // A repeated or late stop changes nothing, even when another screen has registered since.
      if (registration !== own) return
      stopWatching()
      registration = undefined
      customModalHeaderType.value = undefined
      customHeaderColor.value = undefined
    }
  }

  function startModalHeaderTypeWatcher(source: HeaderColorSource) {
    const write = (type?: string) => (customModalHeaderType.value = type)
    return startWatcher(source, write, 'Custom header color type change handler already registered!')
  }

  function startCustomHeaderColorWatcher(source: HeaderColorSource) {
    function write(color?: string) {
      // Written with the colour, so the type is "custom" even while the source gives undefined.
      customModalHeaderType.value = 'custom'
      customHeaderColor.value = color
    }
    return startWatcher(source, write, 'Custom theme color change handler already registered!')
  }

  return { customModalHeaderType, customHeaderColor, startModalHeaderTypeWatcher, startCustomHeaderColorWatcher }
})
