import { LoginType } from '@/api/enums/auth'
import { useLoginTypeStore } from '@/auth/login/useLoginTypeStore'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'

/** Loads the forms, and opens the tab by which the visitor was logging in when that one is offered. */
export default class RestoreMainPagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<void> {
    const store = useRestorePasswordStore()
    await store.fetchMainFormSchemas()

    // After a restart the login type may be another than that of the code which is still awaited.
    const prefersPhone =
      store.currentPhone || useLoginTypeStore().loginType === LoginType.PHONE || !store.isEmailTabEnabled
    if (store.isPhoneTabEnabled && prefersPhone) store.setActiveTab(LoginType.PHONE)
    else if (store.isEmailTabEnabled) store.setActiveTab(LoginType.EMAIL)
  }
}
