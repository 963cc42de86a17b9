/*
 * Gives dialog bodies shared handlers that pass a close or a button click on to their parent. The
 * click carries its action and value in one payload, which is forwarded unchanged.
 */
import type { DialogAction } from '@/stores/dialogs/dialogEnums'

export interface ModalButtonClick {
  action: DialogAction
  /** Handed to the action's handler. */
  value?: unknown
}

/** What every dialog body emits. */
export type BaseModalEvents = {
  close: []
  'button-click': [payload: ModalButtonClick]
}

interface BaseModalEmit {
  (event: 'close'): void
  (event: 'button-click', payload: ModalButtonClick): void
}

export function useBaseModalActions(emit: BaseModalEmit) {
  return {
    onClose: () => emit('close'),
    onButtonClick: (payload: ModalButtonClick) => emit('button-click', payload),
  }
}
