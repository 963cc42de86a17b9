import { defineStore } from 'pinia'
import { ref } from 'vue'

/** The link that arrived while the first-launch screens were shown. */
export const useNativeDeepLinkStore = defineStore('native-deep-link', () => {
  const link = ref('')

  function consumeLink(): string {
    const held = link.value
    link.value = ''
    return held
  }

  return { link, setLink: (url: string) => void (link.value = url), consumeLink }
})
