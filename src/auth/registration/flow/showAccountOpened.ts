import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

/** For a registration that ends without a page of its own. */
export function showAccountOpened(): void {
  const title = useI18n().$t('TOVU_REGISTRATION_DONE')
  useSnackbarsStore().show({ type: SnackBarType.SUCCESS, title, duration: 5, requiresAuth: true })
}
