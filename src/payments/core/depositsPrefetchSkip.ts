import { ref } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const skipKey = defineScoped('payments-core/deposits-prefetch-skip', () => ref(false))

/** Lies outside the payments store, because registration raises it before any payments code has loaded. */
export function useDepositsPrefetchSkip() {
  return useScoped(skipKey)
}
