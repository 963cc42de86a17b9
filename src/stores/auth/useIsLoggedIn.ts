import { ref, type Ref } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const loginFlagKey = defineScoped('auth/is-logged-in', () => ({ isLoggedIn: ref(false) }))

/** The login flag, readable without creating any store. Only the auth store writes it. */
export function useIsLoggedIn(): { isLoggedIn: Ref<boolean> } {
  return useScoped(loginFlagKey)
}
