import type { SnackBarType } from '@/kernel/enums/SnackBarType'
import type { ButtonKind } from '@/vocabulary/ButtonKind'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface SnackbarAction {
  label?: string
  buttonKind?: ButtonKind
  /** Runs after the snack bar has been hidden. */
  action?: () => unknown
}

export interface Snackbar {
  /** One is made up when it is left out. */
  id?: string
  title?: string
  /** Shown as HTML. */
  text?: string
  type?: SnackBarType
  iconName?: IconName
  /** Seconds until it closes by itself; it stays unless given. */
  duration?: number
  /** The main button. */
  accept?: SnackbarAction
  /** A second button when it has a label, else the close cross. The end of `duration` counts as a cancel. */
  cancel?: SnackbarAction
  /** Belongs to the customer: a guest never gets it, and a logout drops it. */
  requiresAuth?: boolean
  /** Its buttons stand in a row of their own, even under a single line. */
  isEnlarged?: boolean
  /** Belongs to an open window, and lies above it. */
  isDesktopInModal?: boolean
  /** With a label, its showing and its answer are reported. */
  analyticsLabel?: string
  /** Runs when it leaves the queue, whatever the cause. */
  onHide?: () => unknown
}

export type QueuedSnackbar = Snackbar & { id: string }

export type SnackbarAnswer = 'accept' | 'cancel'

export const CONNECTION_LOST_SNACKBAR_ID = 'connection-lost'
