/** Where the sending of a screen's form stands. */
export enum FormState {
  INITIAL = 'initial',
  PENDING = 'pending',
  SUCCESS = 'success',
  ERROR = 'error',
}
