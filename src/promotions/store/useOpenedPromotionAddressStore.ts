import { defineStore } from 'pinia'
import { ref } from 'vue'

/** Apart from the promotions, for pages that open or close one without loading their store. */
export const useOpenedPromotionAddressStore = defineStore('opened-promotion-address', () => ({ actionUrl: ref('') }))
