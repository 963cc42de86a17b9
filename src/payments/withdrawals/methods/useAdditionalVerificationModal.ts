/*
 * Tells the customer in an alert that a verification is still open, and offers a single button
 * that leads onward. The texts, the icon and the target route all follow from the verification
 * status in the customer store. The function waits for the answer and changes the route only when
 * that button was pressed.
 */
import { CustomerVerificationStatus, CustomerVerificationType } from '@/api/enums/verification'
import { WithdrawalDialogId } from '@/payments/withdrawals/withdrawalDialogs'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { getAnswer } from '@/stores/dialogs/askDialog'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

const { STARTED, IN_PROCESS, RETRY, FAILED } = CustomerVerificationStatus
/**
 * Typed as unknown so that includes accepts whatever the store holds, a missing status among it.
 */
const WORDED_STATUSES: readonly unknown[] = [STARTED, IN_PROCESS, RETRY, FAILED]

/** Says that no money leaves the account until its verification has ended. */
export function useAdditionalVerificationModal() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const customer = useCustomerDataStore()

  function getTexts() {
    const { verificationStatus: status, verificationType, isVerificationPurseCheck } = customer
    // A status without words of its own gets the general ones, rather than an empty dialog.
    if (verificationType === CustomerVerificationType.INTERNAL || !WORDED_STATUSES.includes(status)) {
      return [$t('TOVU_VERIFY_YOUR_IDENTITY'), $t('TOVU_DOCUMENTS_VERIFICATION'), $t('TOVU_UPLOAD_DOCUMENTS')]
    }
    // The status value becomes part of the key, so a status added to WORDED_STATUSES needs its
    // TITLE, DESC and BTN texts in both the purse check and the general family. The order of the
    // parts must match the destructuring in openAdditionVerificationNeededModal.
    return ['TITLE', 'DESC', 'BTN'].map((part) =>
      $t(
        isVerificationPurseCheck
          ? `TOVU_PAYMENTS_PURSE_CHECK_${status}_${part}`
          : `TOVU_PAYMENTS_VERIFY_${status}_${part}`,
      ),
    )
  }

  async function openAdditionVerificationNeededModal() {
    // Read once, before the wait. The route then still fits the texts on the screen if the store
    // changes while the dialog is open.
    const status = customer.verificationStatus
    const [title, confirmMessage, label] = getTexts()
    // A failed verification leads to support, every other status to the verification page.
    const name = status === FAILED ? RouteName.SUPPORT : RouteName.CUSTOMER_VERIFICATION
    // Where the target route is not registered the alert has no button of its own, as the press
    // would lead nowhere.
    const dialog = useDialogs().showDialog({
      id: WithdrawalDialogId.VERIFICATION,
      presetName: PresetName.ALERT_ERROR,
      options: {
        title,
        confirmMessage,
        iconName: status === IN_PROCESS || status === RETRY ? CommonIconName.CLOCK : CommonIconName.ATTENTION_OUTLINE,
        dataTestId: WithdrawalDialogId.VERIFICATION,
        buttons: isRouteRegistered(name) ? [{ label, action: DialogAction.ADDITIONAL_BUTTON }] : [],
      },
    })
    // Any other answer, such as closing the alert, leaves the customer on the page.
    if ((await getAnswer(dialog)) === DialogAction.ADDITIONAL_BUTTON) await router.push({ name })
  }

  return { openAdditionVerificationNeededModal }
}
