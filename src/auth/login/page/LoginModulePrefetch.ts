/*
 * Starts loading the saved single-sign-on logins and does not wait for them.
 */
import { useCasAuthStore } from '@/auth/sso/useCasAuthStore'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'

export default class LoginModulePrefetch extends AbstractPrefetch {
  prefetch(): void {
    void useCasAuthStore().getSavedLogins()
  }
}
