import { defineStore } from 'pinia'
import { ref } from 'vue'
import type { BetAddLabel } from './addSource'

/** While a label is set here, every added runner is reported with it in place of its own. */
export const useSlipGtmStore = defineStore('slip-gtm', () => {
  const customGtmAddSourceLabel = ref<BetAddLabel | null>(null)

  function setCustomGtmAddSourceLabel(label: BetAddLabel | null) {
    customGtmAddSourceLabel.value = label
  }

  return { customGtmAddSourceLabel, setCustomGtmAddSourceLabel }
})
