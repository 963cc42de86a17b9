export enum PresetName {
  ALERT_SUCCESS = 'ALERT_SUCCESS',
  ALERT_SUCCESS_NO_BUTTONS = 'ALERT_SUCCESS_NO_BUTTONS',
  ALERT_WARNING = 'ALERT_WARNING',
  ALERT_ERROR = 'ALERT_ERROR',
  CONFIRM = 'CONFIRM',
  CMS_MODAL = 'CMS_MODAL',
  CUSTOM = 'CUSTOM',
}

export enum DialogAction {
  /** The close control, the overlay or a button asks to close. */
  MODAL_CLOSE = 'modalClose',
  /** The queue's own removal step; never a button's action. */
  MODAL_DESTROY = 'modalDestroy',
  CONFIRM = 'confirm',
  SECONDARY_CLICK = 'secondaryClick',
  ADDITIONAL_BUTTON = 'additionalButton',
  /** The countdown has reached zero. */
  MODAL_COUNTDOWN = 'modalCountDown',
}

/** Higher comes first. */
export enum DialogPriority {
  default = 1,
  notification = 2,
  error = 3,
}

/** The body that draws a dialog. */
export enum DialogComponent {
  ConfirmModal = 'ConfirmModal',
  CountDownModal = 'CountDownModal',
  CmsContentModal = 'CmsContentModal',
  CustomModal = 'CustomModal',
}

export enum ModalWidth {
  DEFAULT = 'default',
  SMALL_MINUS = 'small-minus',
  SMALL = 'small',
  SMALL_PLUS = 'small-plus',
  MEDIUM = 'medium',
  MEDIUM_SM = 'medium-sm',
  MEDIUM_PLUS = 'medium-plus',
  BIG = 'big',
  LARGE = 'large',
}

export enum ModalHeight {
  DEFAULT = 'default',
  TINY = 'tiny',
  SMALL_MINUS = 'small-minus',
  SMALL = 'small',
  NORMAL = 'normal',
  MEDIUM = 'medium',
  EXTRA = 'extra',
  LARGE = 'large',
  MAX = 'max',
}

export enum OverlayType {
  BLUR_L0 = 'blur-l0',
  BLUR_L1 = 'blur-l1',
  BLUR_L2 = 'blur-l2',
  BLUR_L3 = 'blur-l3',
  OPACITY_L0 = 'opacity-l0',
  OPACITY_L1 = 'opacity-l1',
}

/** The outcome that a message tells of, which colours its icon. */
export enum JumbotronIconKind {
  DEFAULT = 'default',
  SUCCESS = 'success',
  ALERT = 'alert',
  ERROR = 'error',
}
