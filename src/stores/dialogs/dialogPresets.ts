/*
 * Builds the defaults that each kind of dialog starts from, with button labels already translated,
 * and merges a caller's options over them into the record that the host draws. The dialogs store
 * looks a preset up by name and hands it, with the options, to `createDialogRecord`. Neither
 * function keeps state or changes its arguments.
 */
import type { TranslationFunction } from '@/stores/i18n/translator'
import { AnalyticsModalType } from '@/vocabulary/analytics/AnalyticsModalType'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { DialogAction, DialogComponent, DialogPriority, JumbotronIconKind, ModalWidth, PresetName } from './dialogEnums'
import type { DialogButton, DialogOptions, DialogRecord } from './dialogRecord'

export function createDialogPresets($t: TranslationFunction): Record<PresetName, DialogOptions> {
  const closeButton: DialogButton = { action: DialogAction.MODAL_CLOSE, label: $t('JSP_PCL_FBOT_CLOSE') }
  // Has no buttons of its own, because a caller cannot drop a preset's buttons by passing an empty
  // list.
  const success: DialogOptions = {
    priority: DialogPriority.notification,
    modalComponent: DialogComponent.ConfirmModal,
    iconName: CommonIconName.CHECK_OUTLINE,
    iconKind: JumbotronIconKind.SUCCESS,
    width: ModalWidth.SMALL,
  }
  // `ALERT_ERROR` spreads this too, so both report to analytics under the same type.
  const warning: DialogOptions = {
    priority: DialogPriority.error,
    modalComponent: DialogComponent.ConfirmModal,
    iconName: CommonIconName.ATTENTION_OUTLINE,
    iconKind: JumbotronIconKind.ALERT,
    width: ModalWidth.SMALL,
    analyticsModalType: AnalyticsModalType.WARNING,
    buttons: [closeButton],
  }

  return {
    [PresetName.ALERT_SUCCESS]: { ...success, buttons: [closeButton] },
    [PresetName.ALERT_SUCCESS_NO_BUTTONS]: success,
    [PresetName.ALERT_WARNING]: warning,
    [PresetName.ALERT_ERROR]: { ...warning, title: $t('JS_CAPTION_ATTENTION') },
    [PresetName.CONFIRM]: {
      priority: DialogPriority.default,
      modalComponent: DialogComponent.ConfirmModal,
      iconName: CommonIconName.ATTENTION_OUTLINE,
      buttons: [
        { action: DialogAction.CONFIRM, label: $t('LIVECHAT_MODAL_CLOSE_BTN') },
        { action: DialogAction.MODAL_CLOSE, kind: ButtonKind.TRANSPARENT, label: $t('JSPACC_SETT_CANCEL') },
      ],
    },
    [PresetName.CUSTOM]: { priority: DialogPriority.default },
    [PresetName.CMS_MODAL]: {
      priority: DialogPriority.default,
      modalComponent: DialogComponent.CmsContentModal,
      iconName: CommonIconName.ATTENTION_OUTLINE,
      width: ModalWidth.SMALL,
      fullHeight: true,
      noPadding: true,
      buttons: [{ ...closeButton, label: $t('TOVU_CLOSE_CUSTOMER_NOTIFICATION') }],
    },
  }
}

/**
 * A field that the options set to `undefined` still overwrites the preset's, since the spread
 * copies it.
 */
export function createDialogRecord(id: string, preset: DialogOptions, options: DialogOptions): DialogRecord {
  // The longer list sets the length, so a short one leaves the later preset buttons in place.
  // `CONFIRM` has two; a single `{ label: 'A' }` gives max(2, 1) = 2: a confirm button labelled A
  // and the untouched cancel button. A third has no preset beneath it, and so no action unless the
  // caller gives one.
  const length = Math.max(preset.buttons?.length ?? 0, options.buttons?.length ?? 0)
  return {
    ...preset,
    ...options,
    buttons: Array.from({ length }, (_, index) => ({ ...preset.buttons?.[index], ...options.buttons?.[index] })),
    id,
    // Not the preset's: a dialog pushes the shown one aside only when its caller asks for that.
    priority: options.priority ?? DialogPriority.default,
  }
}
