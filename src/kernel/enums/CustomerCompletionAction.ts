/** What a customer was about to do when asked to complete the registration. */
export enum CustomerCompletionAction {
  Deposit = 'deposit',
  Withdrawal = 'withdrawal',
  ForbiddenCountry = 'forbidden-country',
  ExAllowedCountry = 'ex-allowed-country',
  CreatePinCode = 'create-pin-code',
  AsoTerms = 'asoTerms',
}
