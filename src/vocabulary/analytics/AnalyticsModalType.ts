/** The key under which the message of a dialog is reported in the goal "ModalErrorMessages". */
export enum AnalyticsModalType {
  WARNING = 'warning',
  WARNING_EGS = 'warningEGS',
}
