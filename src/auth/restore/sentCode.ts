import { PhoneCodeMethod } from '@/api/enums/auth'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import { isCodeAwaited } from '@/auth/sms/isCodeAwaited'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isNull, isNumber, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { ServerDate } from '@/kernel/time/ServerDate'
import { RESTORE_SENT_CODE_KEY } from '@/stores/storage/customerKeys'

const VERIFIED_PHONE_KEY = 'restorePasswordVerifiedPhone'

/** With it a code can still be entered after the end of the app, which its customer leaves to read the message. */
interface SentCode {
  currentPhone: PhoneNumberInput
  phoneCheckType: PhoneCodeMethod | null
  retrySmsCodeTimestamp: number
}

const isPhone = bindIsValidInterface<PhoneNumberInput>({ prefix: isString, suffix: isString })
const isSentCode = bindIsValidInterface<SentCode & { sentAt: number }>({
  currentPhone: isPhone,
  phoneCheckType: [isNull, bindIsEnumValueType(PhoneCodeMethod)],
  retrySmsCodeTimestamp: isNumber,
  sentAt: isCodeAwaited,
})

export function readSentCode(): SentCode | null {
  const code = readStored(RESTORE_SENT_CODE_KEY, isSentCode) ?? null
  if (!code) keepSentCode(null)
  return code
}

export const keepSentCode = (code: SentCode | null) =>
  writeStored(RESTORE_SENT_CODE_KEY, code && { ...code, sentAt: ServerDate.now() })

/** The number whose code has passed. It stands for that code, so it outlasts a reload and no more. */
export const readVerifiedPhone = () => readStored(VERIFIED_PHONE_KEY, isPhone, useSessionStorageManager()) ?? null

export const keepVerifiedPhone = (phone: PhoneNumberInput | null) =>
  writeStored(VERIFIED_PHONE_KEY, phone, useSessionStorageManager())
