import { computed, type ComputedRef } from 'vue'
import { useAuthStore } from '@/stores/auth/useAuthStore'

/** Logged in, and not merely let in to reset a PIN. */
export function useIsAuthorized(): ComputedRef<boolean> {
  const auth = useAuthStore()
  return computed(() => auth.isLoggedIn && !auth.isTemporarySession)
}
