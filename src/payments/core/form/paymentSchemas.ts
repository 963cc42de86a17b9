import type { PaymentSystemData, PaymentSystemInfo } from '@/api/types/finance/payments'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { isFormSchema } from '@/forms/schema/schemaGuards'
import { isNumber, isString } from '@/kernel/guards/guards'
import { listOf, optional, readRecord, UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { Json } from '@/kernel/json/Json'

type ServerForm = Pick<PaymentSystemData, 'uiFormSchema' | 'formValidationSchema'>

export const NAME_PATTERN = '^[a-zA-Z][a-zA-Z\\s.-]*$'
export const BANK_ACCOUNT_PATTERN = '^[a-zA-Z0-9][a-zA-Z0-9\\s.-]*$'

/**
 * Patterns of the server that try every way to split a text, each with the same rule in one pass. With theirs, one wrong
 * character after some thirty good ones freezes the page.
 */
const SLOW_PATTERNS = [
  ['^([a-zA-Z]+[\\s-\\.]*)+$', NAME_PATTERN],
  ['^([a-zA-Z0-9]+[-\\s\\.\\d]*)+$', BANK_ACCOUNT_PATTERN],
] as const

export function parsePaymentSchema(text: string | null | undefined): FormSchema | null {
  if (!text) return null
  const quickText = SLOW_PATTERNS.reduce(
    (schema, [slow, quick]) => schema.replaceAll(JSON.stringify(slow), () => JSON.stringify(quick)),
    text,
  )
  return Json.parse(quickText, { validator: isFormSchema })
}

/** No form at all is fine; one that cannot be built is not. */
export function assertFormReadable({ uiFormSchema, formValidationSchema }: ServerForm): void {
  if (!uiFormSchema) return
  const entries = optional(listOf({ key: isString }))
  readRecord(uiFormSchema, {
    order: optional(listOf(isString)),
    fields: optional(listOf({ id: isString, options: entries, labels: entries })),
  })
  if (!parsePaymentSchema(formValidationSchema)) throw new UnreadableAnswerError(formValidationSchema)
}

export function readPaymentSystemInfo<Info extends PaymentSystemInfo>(info: Info): Info {
  const limit = optional({ amount: isNumber })
  const list = optional(listOf())
  const { paymentSystemData } = readRecord<PaymentSystemInfo>(info, {
    paymentSystemData: optional({
      id: isString,
      minAmount: limit,
      maxAmount: limit,
      bankcards: list,
      bonuses: list,
      cashierVideos: list,
      allowedIncrements: optional(listOf({ amount: isNumber })),
      suggestedAmounts: optional(listOf({ amounts: optional(listOf(isNumber)) })),
      suggestedAmountsCommission: optional(listOf({ commissions: list })),
    }),
  })
  if (paymentSystemData) assertFormReadable(paymentSystemData)
  return info
}
