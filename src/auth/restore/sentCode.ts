import { PhoneCodeMethod } from '@/api/enums/auth'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import { isCodeAwaited } from '@/auth/sms/isCodeAwaited'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isNull, isNumber, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager, useSessionStorageManager } from '@/kernel/storage/storageManagers'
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
  const text = useLocalStorageManager().getItem(RESTORE_SENT_CODE_KEY)
  const code = text ? Json.parse(text, { validator: isSentCode }) : null
  if (!code) keepSentCode(null)
  return code
}

export function keepSentCode(code: SentCode | null): void {
  const storage = useLocalStorageManager()
  if (code) storage.setItem(RESTORE_SENT_CODE_KEY, JSON.stringify({ ...code, sentAt: ServerDate.now() }))
  else storage.removeItem(RESTORE_SENT_CODE_KEY)
}

/** The number whose code has passed. It stands for that code, so it outlasts a reload and no more. */
export function readVerifiedPhone(): PhoneNumberInput | null {
  const text = useSessionStorageManager().getItem(VERIFIED_PHONE_KEY)
  return text ? Json.parse(text, { validator: isPhone }) : null
}

export function keepVerifiedPhone(phone: PhoneNumberInput | null): void {
  const storage = useSessionStorageManager()
  if (phone) storage.setItem(VERIFIED_PHONE_KEY, JSON.stringify(phone))
  else storage.removeItem(VERIFIED_PHONE_KEY)
}
