import { computed, shallowRef } from 'vue'
import type { LimitAmounts } from '@/api/types/limits'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { ServerDate } from '@/kernel/time/ServerDate'
import { formatMoment } from '@/responsible-gambling/formatMoment'
import { useI18n } from '@/stores/i18n/useI18n'
import { type AmountFault, findAmountFaults, type LimitField, type PeriodLimit } from './periodLimits'

const FAULT_TEXTS: Record<AmountFault, string> = {
  zero: 'TOVU_RG_LIMIT_ERROR_ZERO',
  'above-longer': 'TOVU_RG_LIMIT_ERROR_ABOVE',
  'below-shorter': 'TOVU_RG_LIMIT_ERROR_BELOW',
}

export function useLimitForm(
  props: { periods: readonly PeriodLimit[]; draft?: LimitAmounts },
  save: (amounts: LimitAmounts) => void,
) {
  const { $t } = useI18n()
  const openedAt = ServerDate.now()
  const customErrors = shallowRef<FormCustomErrors>()

  const getLock = ({ updatableAt }: PeriodLimit) => (updatableAt && updatableAt > openedAt ? updatableAt : undefined)
  const isLocked = (name: LimitField) => props.periods.some((period) => period.field === name && getLock(period))

  function describeField(period: PeriodLimit): FormUiSchemaField {
    const lockedUntil = getLock(period)
    const amount = props.draft && !lockedUntil ? props.draft[period.field] : period.limit
    return {
      widget: FormControlType.CurrencyInput,
      title: $t(`TOVU_RG_PERIOD_${period.name}`),
      default: amount?.toString(),
      disabled: Boolean(lockedUntil),
      hintMessage: lockedUntil ? $t('TOVU_RG_LIMIT_LOCKED', { date: formatMoment(lockedUntil) }) : undefined,
      options: { maximumFractionDigits: 2 },
    }
  }

  const uiSchema = computed((): FormUiSchema => ({
    order: props.periods.map(({ field }) => field),
    fields: Object.fromEntries(props.periods.map((period) => [period.field, describeField(period)])),
    submitButton: { label: $t('TOVU_RG_SAVE'), disabled: props.periods.every(getLock) },
  }))

  function onSubmit({ formData, errors }: FormOutput) {
    if (errors) return
    const typed = (field: LimitField) => String(formData[field] ?? '')
    const amounts: LimitAmounts = { dailyLimit: null, weeklyLimit: null, monthlyLimit: null }
    for (const { field, limit } of props.periods) {
      if (isLocked(field)) amounts[field] = limit
      else if (typed(field)) amounts[field] = Number(typed(field))
    }

    const faults = [...findAmountFaults(amounts, isLocked)].filter(([field]) => !isLocked(field))
    customErrors.value = Object.fromEntries(
      faults.map(([field, fault]) => [field, [{ message: $t(FAULT_TEXTS[fault]), value: typed(field) }]]),
    )
    if (faults.length === 0) save(amounts)
  }

  // A clash of two fields can be mended in either.
  return { uiSchema, customErrors, onSubmit, onInput: () => void (customErrors.value = undefined) }
}
