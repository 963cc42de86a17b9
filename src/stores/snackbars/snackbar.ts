import type { SnackBarType } from '@/kernel/enums/SnackBarType'
import type { ButtonKind } from '@/vocabulary/ButtonKind'
import type { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export interface SnackbarAction {
  label?: string
  buttonKind?: ButtonKind
  /** Runs after the snack bar has been hidden. */
  action?: () => unknown
}

export interface Snackbar {
  id: string
  title?: string
  /** Shown as HTML. */
  text?: string
  type?: SnackBarType
  iconName?: CommonIconName
  /** Seconds until it closes by itself; it stays unless given. */
  duration?: number
  /** The main button. */
  accept?: SnackbarAction
  /** A second button when it has a label, else the close cross. The end of `duration` counts as a cancel. */
  cancel?: SnackbarAction
}

export const CONNECTION_LOST_SNACKBAR_ID = 'connection-lost'
