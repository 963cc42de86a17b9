/*
 * Reads the login from the store at each call and not at set-up, so a login that changes later is
 * the one copied.
 */
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'

/** Gives a function that copies the customer's account number. */
export function useCopyLogin() {
  const { $t } = useI18n()
  const customer = useCustomerDataStore()
  const { copy } = useCopyToClipboard()

  return () =>
    copy({ data: customer.login, notificationText: $t('TOVU_ACCOUNT_NUMBER_COPIED'), isProfileModalTooltip: false })
}
