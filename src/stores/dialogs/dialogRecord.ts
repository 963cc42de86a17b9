import type { Component } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import type { AnalyticsModalType } from '@/vocabulary/analytics/AnalyticsModalType'
import type { ButtonHeight } from '@/vocabulary/ButtonHeight'
import type { ButtonKind } from '@/vocabulary/ButtonKind'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'
import type {
  DialogAction,
  DialogComponent,
  DialogPriority,
  JumbotronIconKind,
  ModalHeight,
  ModalWidth,
  OverlayType,
  PresetName,
} from './dialogEnums'

/** A footer button. Everything but `action` is a property of the kit's button. */
export interface DialogButton {
  /** What a tap reports; without one, it reports nothing. */
  action?: DialogAction
  /** HTML. */
  label?: string
  kind?: ButtonKind
  height?: ButtonHeight
  iconName?: IconName
  iconSize?: IconSize
  isLoading?: boolean
  disabled?: boolean
  fullWidth?: boolean
  isUppercase?: boolean
  iconRight?: boolean
  rounded?: boolean
  href?: RouteLocationRaw
  target?: string
  dataTestEl?: string
}

/** An illustration, with an address for each screen density. */
export interface DialogImage {
  src: string
  x1?: string
  x2?: string
  x3?: string
  x1webp?: string
  x2webp?: string
  x3webp?: string
  alt?: string
}

export interface DialogOptions {
  priority?: DialogPriority
  /** It explains the end of the session, so it stays when that closes a customer's other dialogs. */
  outlivesLogout?: boolean
  /** `ConfirmModal` when absent. */
  modalComponent?: DialogComponent
  /** The body of a `CustomModal`. */
  customComponent?: Component
  /** Further fields for the record that a custom body receives. */
  props?: object

  /** HTML. */
  title?: string
  /** The main text, as HTML. */
  confirmMessage?: string
  topBarText?: string
  iconName?: IconName
  iconSize?: IconSize
  iconKind?: JumbotronIconKind
  /** Shown in place of the icon. */
  image?: DialogImage
  /** The size modifier of the illustration. */
  alertIconSize?: string
  /** Laid over the preset's buttons by position, field by field. */
  buttons?: readonly DialogButton[]

  width?: ModalWidth
  height?: ModalHeight
  maxHeight?: ModalHeight
  fullHeight?: boolean
  isFullHeightCentered?: boolean
  isCloseAllowed?: boolean
  /** Counts only together with `isCloseAllowed`. */
  isOverlayCloseAllowed?: boolean
  /** Closing it agrees to what it asks, which the back button must not do. */
  isCloseConsent?: boolean
  /** It only informs, although its buttons lead on. False for what must have been read. */
  isNotice?: boolean
  /** No close control on the right of the header. */
  isHideSuffix?: boolean
  /** No placeholder title for alerts and full-height windows. */
  isTopBarHidden?: boolean
  isCentered?: boolean
  isInnerModal?: boolean
  isProfileLayout?: boolean
  noTopPadding?: boolean
  isFooterFullWidth?: boolean
  isSmallWidthContent?: boolean
  limitMaxHeight?: boolean
  /** A CSS background. */
  customBackground?: string
  overlayType?: OverlayType
  headerType?: string
  dataTestId?: string
  /** When set, the message is reported to analytics as the dialog is queued. */
  analyticsModalType?: AnalyticsModalType

  /** What a `CmsContentModal` loads; `noPadding` and `class` are for that body too. */
  cmsKey?: string
  noPadding?: boolean
  class?: string
}

/** What the modal host draws. */
export interface DialogRecord extends DialogOptions {
  id: string
  priority: DialogPriority
  buttons: readonly DialogButton[]
}

/** Returning exactly false keeps the dialog open; a promise does not. */
export type DialogHandler = (event: { modalId: string; value?: unknown }) => unknown

export type DialogHandlers = Partial<Record<DialogAction, DialogHandler>>

export interface DialogRequest {
  presetName: PresetName
  options: DialogOptions
  /** Dialogs with one id act and close together. */
  id?: string
}

export interface DialogHandle {
  id: string
  /** Adds handlers; a later one for the same action replaces the earlier. */
  subscribe(handlers: DialogHandlers): void
  /** Resolves when the dialog leaves the queue, whichever way. */
  promise: Promise<void>
}
