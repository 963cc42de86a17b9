import { LoginType } from '@/api/enums/auth'
import { hasEmail } from '@/auth/contacts/hasEmail'
import { useLoginTypeStore } from '@/auth/login/useLoginTypeStore'
import { showChoiceDialog } from '@/auth/showChoiceDialog'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { DialogAction, JumbotronIconKind } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The restore is for guests, and returns to the login page from which they open it. */
async function leaveToRestore() {
  const router = useAppRouter()
  useLoginTypeStore().loginType = hasEmail(useCustomerDataStore().email) ? LoginType.EMAIL : LoginType.PHONE
  // The login returns to the page before it, which must not ask for the old password.
  await router.replace({ name: RouteName.HOME })
  useUserStore().logout().catch(reportQuietly)
  await router.push({ name: RouteName.LOGIN })
  await router.push({ name: RouteName.RESTORE_PASSWORD })
}

/** For a customer who does not know the password, and so cannot change it. */
export async function offerPasswordRestore(options?: DialogOptions): Promise<void> {
  const { $t } = useI18n()
  const question = {
    iconKind: JumbotronIconKind.DEFAULT,
    title: $t('JSPACC_LOGIN_FORGPWD'),
    confirmMessage: $t('TOVU_RESTORE_FROM_PROFILE'),
  }
  const dialog = showChoiceDialog({ ...question, dataTestId: 'restore-password', ...options }, [
    { action: DialogAction.CONFIRM, label: $t('TOVU_RESTORE_PASSWORD_NEXT') },
    { action: DialogAction.MODAL_CLOSE, label: $t('TOVU_RESTORE_LATER') },
  ])
  if (await isConfirmed(dialog)) await leaveToRestore()
}
