import type { DialogButton, DialogOptions } from '@/stores/dialogs/dialogRecord'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { ButtonKind } from '@/vocabulary/ButtonKind'

export interface WalletModalProps<Fields = unknown> {
  /** The dialog, with the fields that it was queued with. */
  modal: DialogOptions & Fields
}

export interface CountdownFields {
  /** When the bonus ends. Without it the countdown never does. */
  timer?: number
  /** Runs at that moment. */
  callback?: () => void
}

export const confirmButton = (label: string): DialogButton => ({ label, action: DialogAction.CONFIRM })

export function secondaryButton(label: string): DialogButton {
  return { label, kind: ButtonKind.SECONDARY, action: DialogAction.SECONDARY_CLICK }
}

export function closeButton(label: string): DialogButton {
  return { label, kind: ButtonKind.TRANSPARENT, action: DialogAction.MODAL_CLOSE }
}
