import { type Component, computed, shallowRef, watch } from 'vue'
import { importComponent } from '@/routing/lazy/importComponent'
import GuestAppController from './GuestAppController.vue'
import { useIsAuthorized } from './useIsAuthorized'

/** One chunk holds the customer's controller, the account steps with their stores, and the header's balance. */
export const loadCustomerChunk = () => importComponent(() => import('./AuthorizedAppController.vue'))

/** The controller for whoever is there. A customer has none until their chunk has loaded. */
export function useAppController(onLoadFailure: (error: unknown) => void) {
  const isAuthorized = useIsAuthorized()
  const customerController = shallowRef<Component>()

  watch(
    isAuthorized,
    (isCustomer) => {
      if (isCustomer) loadCustomerChunk().then((loaded) => (customerController.value = loaded), onLoadFailure)
    },
    { immediate: true },
  )

  return computed(() => (isAuthorized.value ? customerController.value : GuestAppController))
}
