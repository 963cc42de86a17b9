import { START_MEMORY_KEY } from './storageKeys'

/** The token under which the profile is being edited. It lies there to outlast the PIN check. */
export const StorageKeyTokenEditProfile = 'tovu_token_edit_profile_fields'
/** Only for the time of the PIN check. */
export const StorageKeyTokenUnlinkOauth = 'tovu_token_unlink_oauth'
export const StorageKeyUnlinkOauthLinkId = 'tovu_unlink_oauth_link_id'
export const CRYPTO_BONUS_SELECTION_KEY = 'cryptoBonusSelection'
export const LAST_DEPOSIT_FAIL_KEY = 'payments-last-deposit-fail'
/** Outlives the logout of whoever has paid for them. */
export const CLOSED_BOXES_KEY = 'closedLootboxes'
export const STARTED_CHAT_STORAGE_KEY = 'startedChat'
export const POSTPONED_APP_BONUS_KEY = 'appBonusPostponedMessage'
export const RESTORE_SENT_CODE_KEY = 'restorePasswordSentCode'
export const REGISTRATION_PERSISTED_STATE_KEY = 'registrationPersistedFormState'

/** Where a guest waits for a code. A login makes it idle, and the next guest may be somebody else. */
export const GUEST_STORAGE_KEYS: readonly string[] = [RESTORE_SENT_CODE_KEY, REGISTRATION_PERSISTED_STATE_KEY]

/** What features keep in local storage for one customer. It goes with them, also when the feature has not been loaded. */
export const CUSTOMER_STORAGE_KEYS: readonly string[] = [
  StorageKeyTokenEditProfile,
  StorageKeyTokenUnlinkOauth,
  StorageKeyUnlinkOauthLinkId,
  CRYPTO_BONUS_SELECTION_KEY,
  LAST_DEPOSIT_FAIL_KEY,
  STARTED_CHAT_STORAGE_KEY,
  POSTPONED_APP_BONUS_KEY,
  START_MEMORY_KEY,
  // The date filter of the sports page.
  'customerDateTimeFilter',
  // The figures of the income tax: the values of `PaymentsNDFLType`.
  'nettoAmount',
  'bruttoAmount',
  'taxAmount',
]
