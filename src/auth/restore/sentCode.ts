import { PhoneCodeMethod } from '@/api/enums/auth'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isNull, isNumber, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'

const KEY = 'restorePasswordSentCode'

/** With it the code that has been sent is still good after a restart, for the customer leaves the app to read it. */
interface SentCode {
  currentPhone: PhoneNumberInput | null
  verifiedPhone: PhoneNumberInput | null
  phoneCheckType: PhoneCodeMethod | null
  retrySmsCodeTimestamp: number
}

const isPhone = bindIsValidInterface<PhoneNumberInput>({ prefix: isString, suffix: isString })
const isSentCode = bindIsValidInterface<SentCode>({
  currentPhone: [isNull, isPhone],
  verifiedPhone: [isNull, isPhone],
  phoneCheckType: [isNull, bindIsEnumValueType(PhoneCodeMethod)],
  retrySmsCodeTimestamp: isNumber,
})

export function readSentCode(): SentCode | null {
  const text = useSessionStorageManager().getItem(KEY)
  return text ? Json.parse(text, { validator: isSentCode }) : null
}

export function keepSentCode(code: SentCode): void {
  if (code.currentPhone || code.verifiedPhone) useSessionStorageManager().setItem(KEY, JSON.stringify(code))
  else useSessionStorageManager().removeItem(KEY)
}
