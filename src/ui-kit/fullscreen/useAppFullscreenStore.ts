import { useEventListener } from '@vueuse/core'
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { logger } from '@/kernel/logging/logger'
import {
  createCloseOnEsc,
  createEmptyCloseOnEsc,
  createFullscreenApi,
  createUnsupportedFullscreenApiFallback,
  getDocumentFullscreenElement,
  getIsFullscreenAPISupported,
} from './fullscreenVariants'

/** The application's one full-screen state. Failures are logged and never reach the caller. */
export const useAppFullscreenStore = defineStore('app-fullscreen', () => {
  const isApiSupported = getIsFullscreenAPISupported()
  const variant = isApiSupported ? createFullscreenApi() : createUnsupportedFullscreenApiFallback()
  const closeOnEsc = isApiSupported ? createEmptyCloseOnEsc() : createCloseOnEsc()
  const fullscreenElement = shallowRef(getDocumentFullscreenElement())

  async function enterFullscreen(element?: Element | null) {
    fullscreenElement.value = element ?? document.documentElement
    try {
      await variant.requestFullscreen(fullscreenElement.value)
      closeOnEsc.onRequestFullscreen(exitFromFullscreen)
    } catch (error) {
      logger.warn('Request fullscreen error', error)
      fullscreenElement.value = undefined
    }
  }

  async function exitFromFullscreen() {
    try {
      await variant.exitFullscreen()
      closeOnEsc.onExitFullscreen()
    } catch (error) {
      logger.warn('Exit fullscreen error', error)
    }
    fullscreenElement.value = undefined
  }

  // The back gesture leaves full screen without asking the application.
  if (isApiSupported) {
    useEventListener(document, 'fullscreenchange', () => (fullscreenElement.value = variant.getFullscreenElement()))
  }

  return {
    isApiSupported,
    fullscreenElement: computed(() => fullscreenElement.value),
    /** A part of the page that hides all the rest. Whatever must be seen meanwhile has to be placed inside it. */
    coveringElement: computed(() => {
      const element = fullscreenElement.value
      // A game can put its own frame into full screen, and what is placed inside a frame is never drawn.
      return element === document.documentElement || element instanceof HTMLIFrameElement ? undefined : element
    }),
    isAppInFullscreenMode: computed(() => !!fullscreenElement.value),
    enterFullscreen,
    exitFromFullscreen,
  }
})
