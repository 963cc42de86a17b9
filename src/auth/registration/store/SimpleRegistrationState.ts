/** How the registration as a whole stands. The registration route reacts to each change. */
export enum SimpleRegistrationState {
  ANONYM = 'ANONYM',
  AUTHORIZED = 'AUTHORIZED',
  FORM_READY = 'FORM_READY',
  ERROR_SERVER = 'ERROR_SERVER',
  FORM_ERROR = 'FORM_ERROR',
  ERROR_FORM_VALIDATION = 'ERROR_FORM_VALIDATION',
  EMAIL_REGISTRATION_DONE = 'EMAIL_REGISTRATION_DONE',
}
