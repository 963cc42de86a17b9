import { defineStore } from 'pinia'
import { ref } from 'vue'

/** Lets the page that a redirect has led to say why the customer is there. That page clears it when it is left. */
export const useSportlineRedirectInfoStore = defineStore('sportline-redirect-info', () => {
  /** The name of the route whose content was gone. */
  const redirectedFrom = ref<string | null>(null)

  return { redirectedFrom, setRedirectedFrom: (routeName: string | null) => void (redirectedFrom.value = routeName) }
})
