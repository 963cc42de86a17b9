/*
 * Supplies the tabs between restoring by email and by phone. The chosen tab is kept in the restore
 * store, so other code can set it too.
 */
import { computed } from 'vue'
import { LoginType } from '@/api/enums/auth'
import type { RestoreType } from '@/auth/restore/restoreFields'
import { useRestorePasswordAnalytics } from '@/auth/restore/useRestorePasswordAnalytics'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import { useI18n } from '@/stores/i18n/useI18n'

export function useRestoreContainer(props: { isPin?: boolean }) {
  const store = useRestorePasswordStore()
  const analytics = useRestorePasswordAnalytics()
  const { $t } = useI18n()

  // Email comes before phone. A disabled way is left out, so the list can hold two tabs, one or
  // none.
  const tabs = computed(() => {
    const items: { id: RestoreType; label: string }[] = []
    if (store.isEmailTabEnabled) items.push({ id: LoginType.EMAIL, label: $t('RESTORE_PASSWORD_TAB_EMAIL') })
    if (store.isPhoneTabEnabled) items.push({ id: LoginType.PHONE, label: $t('RESTORE_PASSWORD_TAB_PHONE') })
    return items
  })

  function onTabClick(tab: RestoreType) {
    // The analytics concern passwords, so a PIN's tabs go unreported.
    if (!props.isPin) analytics.tabClick(tab)
    store.setActiveTab(tab)
  }

  return { tabs, activeTab: computed(() => store.activeTab), onTabClick }
}
