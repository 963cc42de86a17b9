import type { InjectionKey } from 'vue'

export const defaultModalSelector = 'body'
export const desktopModalSelector = '#desktop-modal'
/** Where a feature teleports a window of its own. */
export const layoutRelatedModalSelector = defaultModalSelector

/** The id of every outer window's root, by which an inner modal finds the window that it covers. */
export const OUTER_MODAL_CONTAINER_ID = 'outer-modal-container'

interface ModalContext {
  insideModal: boolean
  /** The dialog that the queue's window shows now. */
  getDialogId?: () => string | undefined
}

export const ModalProvidable: { modalContext: InjectionKey<ModalContext> } = {
  modalContext: Symbol('modalContext'),
}

export enum ModalTransition {
  SLIDE_UP = 'slide-up',
}

export enum ScrollbarColorScheme {
  DEFAULT = 'default',
  DARK = 'dark',
}
