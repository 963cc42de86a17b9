import { OpenIn } from '@/api/enums/payments'
import { getFormDataObject, getInitialFormDataMap } from '@/forms/engine/formDataMap'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataObject } from '@/forms/schema/formValues'

const AMOUNT_FIELD = 'amount'
const COMPLETED_STATUSES: readonly unknown[] = ['OK', 'SUCCESS']

export class BetSlipDepositAmountExceedsMaxError extends Error {
  constructor(readonly maxAmount: number) {
    super('bet slip deposit amount exceeds payment system maximum')
    this.name = 'BetSlipDepositAmountExceedsMaxError'
  }
}

/** The deposit that pays for a stake, within the limits of the payment system. A maximum of 0 is none. */
export function resolveBetSlipDepositAmount({
  stake,
  minAmount,
  maxAmount,
}: {
  stake: number
  minAmount?: number | null
  maxAmount?: number | null
}): number {
  if (!Number.isFinite(stake) || stake <= 0) throw new Error('bet slip deposit amount is invalid')
  const amount = Math.max(stake, minAmount ?? 0)
  if (maxAmount && amount > maxAmount) throw new BetSlipDepositAmountExceedsMaxError(maxAmount)
  return amount
}

/** Whether the slip can go on after this answer to a deposit: the money is there, or a redirect leads to it. */
export function isBetSlipDepositActionable({
  response,
  hasRedirect,
}: {
  response?: { result?: unknown } | null
  hasRedirect: boolean
}): boolean {
  return !!response && (hasRedirect || COMPLETED_STATUSES.includes(response.result))
}

/** From the slip, only a plain address can be followed. */
export function hasUnsupportedBetSlipRedirectMode(redirect: {
  htmlContent?: string | null
  paymentMessage?: string | null
  redirectFormParams?: object | null
  openIn?: OpenIn | null
}): boolean {
  const hasFormParams = Object.keys(redirect.redirectFormParams ?? {}).length > 0
  return !!redirect.htmlContent || !!redirect.paymentMessage || hasFormParams || redirect.openIn === OpenIn.IFRAME
}

/** The payment form as it first appears, with only the amount filled in. */
export function buildDepositSubmitFormData(
  { schema, uiSchema }: { schema: FormSchema; uiSchema: FormUiSchema },
  amount: string,
): FormDataObject {
  return getFormDataObject({ ...getInitialFormDataMap(schema, uiSchema), [AMOUNT_FIELD]: amount }, schema)
}
