/**
 * The values of the HTML `type` attribute of a button.
 */
export enum ButtonType {
  BUTTON = 'button',
  SUBMIT = 'submit',
  RESET = 'reset',
}
