/*
 * Shows the two dialogs with which a contact step can end when support may be needed. Both are
 * built with `showChoiceDialog` and lead to the support page on confirmation, but one reports its
 * buttons through a subscription and returns at once, while the other is awaited until the
 * customer has chosen.
 */
import { showChoiceDialog } from '@/auth/showChoiceDialog'
import type { Contact } from '@/profile/personal-data/usePersonalDataStageStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { DialogAction, ModalWidth } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Keyed by contact, so the title and the label of the second button always speak of the same one.
 */
const LINKED_TEXTS = {
  phone: { title: 'TOVU_PHONE_LINKED_TO_ANOTHER_ACCOUNT_TITLE', change: 'TOVU_LINKED_CHANGE_PHONE_BUTTON' },
  email: { title: 'TOVU_EMAIL_LINKED_TO_ANOTHER_ACCOUNT_TITLE', change: 'TOVU_LINKED_CHANGE_EMAIL_BUTTON' },
}

/**
 * The router is asked for when the button is pressed, not when the dialog opens.
 */
const openSupport = () => useAppRouter().push({ name: RouteName.SUPPORT })

/** The contact belongs to another account. */
export function showLinkedContactDialog(contact: Contact, onChange?: () => void): void {
  // `onChange` may be left out where the customer is already on the step that changes the contact.
  // The second button then has no handler of its own.
  const { $t } = useI18n()
  const { title, change } = LINKED_TEXTS[contact]
  showChoiceDialog({ title: $t(title), confirmMessage: $t('TOVU_LINKED_TO_ANOTHER_ACCOUNT_DESCRIPTION') }, [
    { action: DialogAction.CONFIRM, label: $t('TOVU_LINKED_CONTACT_SUPPORT_BUTTON'), leadsToSupport: true },
    { action: DialogAction.SECONDARY_CLICK, label: $t(change) },
  ]).subscribe({ [DialogAction.CONFIRM]: openSupport, [DialogAction.SECONDARY_CLICK]: onChange })
}

/** An earlier verification has failed, and only support can allow the change. */
export async function showFailedStateDialog(message: string): Promise<void> {
  const { $t } = useI18n()
  const dialog = showChoiceDialog({ confirmMessage: message, width: ModalWidth.SMALL, iconSize: IconSize.SIZE_96 }, [
    { action: DialogAction.CONFIRM, label: $t('TOVU_SE_CAN_NOT_MODAL_SUPPORT_BUTTON'), leadsToSupport: true },
    { action: DialogAction.MODAL_CLOSE, label: $t('JSP_PCL_FBOT_CLOSE'), kind: ButtonKind.TRANSPARENT },
  ])
  // The promise settles after the choice, and after the navigation if there is one. A caller that
  // need not wait can ignore it.
  if (await isConfirmed(dialog)) await openSupport()
}
