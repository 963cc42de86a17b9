import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import { customerDataFields, customerDataPhoneFields } from '@/api/fragments/customer'
import type { Acknowledgement, ExplainedAcknowledgement } from '@/api/types/common'
import type {
  ChangePasswordInput,
  CustomerConfigInput,
  MarkDeviceUntrustedInput,
  NotificationConsents,
  NotificationConsentsInput,
  UpdateCustomerDataInput,
  UserDataPhoneResult,
  UserDataResult,
  UserProfileBonusResult,
  VerifyEmailResult,
} from '@/api/types/customer/customerData'

/** The customer's data and settings. */
export const getUserData = defineQuery<EmptyInput, UserDataResult>({
  name: 'getUserData',
  path: 'customer.getUserData',
  input: 'UserDataRequest!',
  select: 'customerData { ...CustomerDataFields }',
  fragments: [customerDataFields],
})

/** The customer's bonus points, waiting bets and requested withdrawals. */
export const getUserProfileBonus = defineQuery<EmptyInput, UserProfileBonusResult>({
  name: 'getUserProfileBonus',
  path: 'customer.getProfileData',
  input: 'CustomerDataRequest!',
  select: `
    result
    profileData {
      isBonusEnabled isEncashEnabled isBonusAvailable minBonusAmount bonusAmount unreadOperatorMessagesCount
      waitingBetsAmount requestedWithdrawal bonusTermsAccepted bonusProgramStatus bonusProgramStatusClass
      isZeraDuroEnabled isZeraDuroOpen zeraDuroURL isHideAccNumIfCannotGamble egsWinnings
      requestedWithdrawals { requestedAmount requestedCount singlePaymentId firstWithdrawal isAnyWithdrawalExecuted }
    }
  `,
})

/** Changes the customer's address, phone, nickname or subscription. */
export const doUpdateCustomerData = defineMutation<UpdateCustomerDataInput, ExplainedAcknowledgement>({
  name: 'doUpdateCustomerData',
  path: 'customer.updateUserData',
  input: 'UpdateUserDataRequest!',
  select: 'msg result',
  sendOnce: false,
})

/** Saves one of the flags that the server keeps for the customer. */
export const setAdditionalPropsUser = defineMutation<CustomerConfigInput, Acknowledgement>({
  name: 'setAdditionalPropsUser',
  path: 'customer.config.setConfig',
  input: 'CustomerConfigRequest!',
  select: 'result',
  sendOnce: false,
})

/** Tells the server the customer's time zone. */
export const doModifyTimeZone = defineMutation<{ timeZone: number }, Acknowledgement>({
  name: 'doModifyTimeZone',
  path: 'customer.modifyTimeZone',
  input: 'ModifyTimeZoneRequest!',
  isDetached: true,
  select: 'result',
  sendOnce: false,
})

/** The channels on which the customer agrees to be notified. */
export const getConsents = defineQuery<EmptyInput, { consents: NotificationConsents | null }>({
  name: 'getConsents',
  path: 'customer.notifications.getConsents',
  input: 'EmptyQueryRequest!',
  select: 'consents { pushNotification email sms telephone siteNotification }',
})

/** Saves the channels on which the customer agrees to be notified. */
export const doUpdateNotificationConsents = defineMutation<NotificationConsentsInput, ExplainedAcknowledgement>({
  name: 'doUpdateNotificationConsents',
  path: 'customer.updateNotificationConsents',
  input: 'UpdateNotificationConsentsRequest!',
  select: 'msg result',
  sendOnce: false,
})

/** Marks a device as not the customer's own. */
export const doMarkDeviceUntrusted = defineMutation<MarkDeviceUntrustedInput, Acknowledgement>({
  name: 'doMarkDeviceUntrusted',
  path: 'customer.markDeviceUntrusted',
  input: 'MarkDeviceUntrustedRequest!',
  select: 'result',
  sendOnce: false,
})

/** Sends the verification e-mail again. */
export const resendVerificationEmail = defineMutation<EmptyInput, Acknowledgement>({
  name: 'resendVerificationEmail',
  path: 'customer.resendVerificationEmail',
  input: 'EmptyMutationRequest!',
  select: 'result',
  sendOnce: false,
})

/** The customer's phone number alone. */
export const getUserDataPhone = defineQuery<EmptyInput, UserDataPhoneResult>({
  name: 'getUserDataPhone',
  path: 'customer.getUserData',
  input: 'UserDataRequest!',
  select: 'customerData { ...CustomerDataPhoneFields }',
  fragments: [customerDataPhoneFields],
})

/** Checks the e-mail code; the answer may ask for an identity check. */
export const verifyEmail = defineMutation<{ token: string }, VerifyEmailResult>({
  name: 'verifyEmail',
  path: 'customer.verifyEmail',
  input: 'VerifyEmailRequest!',
  select: 'result status strategy sumsubToken { token purseMask }',
  sendOnce: true,
})

/** Changes the customer's nickname. */
export const doChangeCustomerNickname = defineMutation<{ nickname: string }, ExplainedAcknowledgement>({
  name: 'doChangeCustomerNickname',
  path: 'customer.changeNickname',
  input: 'ChangeNicknameRequest!',
  select: 'msg result',
  sendOnce: false,
})

/** Changes the password. */
export const doChangePassword = defineMutation<ChangePasswordInput, ExplainedAcknowledgement>({
  name: 'doChangePassword',
  path: 'customer.changePassword',
  input: 'ChangePasswordRequest!',
  select: 'msg result',
  sendOnce: true,
})
