/*
 * Turns a customer's period limits into a form schema, and the submitted text back into a set of
 * changes. The schema is computed from the props, so new periods or a new draft rebuild it. A
 * submit reads the typed text again, checks the amounts as they would stand together, and then
 * either fills `customErrors` or calls `save`. One instant, taken at setup, decides which fields
 * count as locked.
 */
import { computed, shallowRef } from 'vue'
import type { LimitAmounts } from '@/api/types/customer/limits'
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { ServerDate } from '@/kernel/time/ServerDate'
import { formatMoment } from '@/responsible-gambling/formatMoment'
import { useI18n } from '@/stores/i18n/useI18n'
import {
  type AmountFault,
  changeLimits,
  findAmountFaults,
  type LimitField,
  type PeriodLimit,
  readLimitText,
} from './periodLimits'

const FAULT_TEXTS: Record<AmountFault, string> = {
  unclear: 'TOVU_RG_LIMIT_ERROR_TEXT',
  zero: 'TOVU_RG_LIMIT_ERROR_ZERO',
  'above-longer': 'TOVU_RG_LIMIT_ERROR_ABOVE',
  'below-shorter': 'TOVU_RG_LIMIT_ERROR_BELOW',
}

export function useLimitForm(
  props: { periods: readonly PeriodLimit[]; draft?: Partial<LimitAmounts> },
  save: (changes: Partial<LimitAmounts>) => void,
) {
  const { $t } = useI18n()
  const openedAt = ServerDate.now()
  const customErrors = shallowRef<FormCustomErrors>()

  // Compared with the time of setup and not with a running clock, so a lock that ends while the
  // form is open still holds for these periods.
  const getLock = ({ updatableAt }: PeriodLimit) => (updatableAt && updatableAt > openedAt ? updatableAt : undefined)
  const isLocked = (name: LimitField) => props.periods.some((period) => period.field === name && getLock(period))

  function describeField(period: PeriodLimit): FormUiSchemaField {
    const lockedUntil = getLock(period)
    // Tests for the key and not for a value, because a drafted null must show as an empty field
    // and not fall back to the limit in force. A locked field ignores the draft.
    const isDrafted = props.draft && period.field in props.draft && !lockedUntil
    const amount = isDrafted ? props.draft?.[period.field] : period.limit
    return {
      widget: FormControlType.CurrencyInput,
      title: $t(`TOVU_RG_PERIOD_${period.name}`),
      default: amount?.toString(),
      disabled: Boolean(lockedUntil),
      hintMessage: lockedUntil ? $t('TOVU_RG_LIMIT_LOCKED', { date: formatMoment(lockedUntil) }) : undefined,
      options: { maximumFractionDigits: 2, keepsText: true, placeholder: $t('TOVU_RG_NO_LIMIT') },
    }
  }

  const uiSchema = computed((): FormUiSchema => ({
    order: props.periods.map(({ field }) => field),
    fields: Object.fromEntries(props.periods.map((period) => [period.field, describeField(period)])),
    submitButton: { label: $t('TOVU_RG_SAVE'), disabled: props.periods.every(getLock) },
    validatorErrorPatterns: { common: { [FormErrorKeyword.Pattern]: $t(FAULT_TEXTS.unclear) } },
  }))

  function onSubmit({ formData, errors }: FormOutput) {
    if (errors) return
    const typed = (field: LimitField) => String(formData[field] ?? '')
    const changes: Partial<LimitAmounts> = {}
    for (const { field, limit } of props.periods) {
      const amount = readLimitText(typed(field))
      // With a weekly limit of 100 in force and 50 typed, only `weeklyLimit: 50` goes in. A locked
      // field stays out whatever its text says.
      if (amount !== limit && !isLocked(field)) changes[field] = amount
    }

    const amounts = changeLimits(props.periods, changes)
    // The locks help to choose which field of a clashing pair gets the fault. One that still lands
    // on a locked field is dropped, since the customer could not mend it there.
    const faults = [...findAmountFaults(amounts, isLocked)].filter(([field]) => !isLocked(field))
    // Without faults this becomes an empty object, which also clears the errors of an earlier
    // submit.
    customErrors.value = Object.fromEntries(
      faults.map(([field, fault]) => [field, [{ message: $t(FAULT_TEXTS[fault]), value: typed(field) }]]),
    )
    if (faults.length === 0) save(changes)
  }

  // A clash of two fields can be mended in either.
  return { uiSchema, customErrors, onSubmit, onInput: () => void (customErrors.value = undefined) }
}
