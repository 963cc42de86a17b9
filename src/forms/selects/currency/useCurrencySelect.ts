import { computed, onScopeDispose, ref, shallowRef, watch, type EmitFn } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getCurrenciesByCountry } from '@/api/operations/auth/formOptions'
import type { CountryCurrency } from '@/api/types/auth/formOptions'
import { useFormContext } from '@/forms/schema/formContext'
import type { SingleSelectProps } from '@/forms/selects/fields/selectFieldProps'
import type { SelectEvents } from '@/forms/selects/selectProps'
import type { VSelectOption } from '@/forms/selects/VSelectOption'
import { logger } from '@/kernel/logging/logger'
import { useI18n } from '@/stores/i18n/useI18n'

/** The value of the server's dividing line between the usual currencies of a country and the others. */
const SEPARATOR = '-'

export interface CurrencySelectProps extends Omit<SingleSelectProps, 'options'> {
  /** The country whose currencies are offered. */
  countryCode?: string
  /** The only currencies to offer; all when absent. */
  allowedCurrencies?: readonly string[]
  /** What the customer chose when the field was last shown. It is selected again, if the first country offers it. */
  chosenCurrency?: string
  /** Milliseconds before the loader shows. */
  loaderDelay?: number
  /** Shows the codes instead of the names. */
  useShortLabel?: boolean
}

function toOptions(
  offered: readonly CountryCurrency[],
  { allowedCurrencies, useShortLabel }: CurrencySelectProps,
): VSelectOption[] {
  const kept = offered
    .filter(({ value }) => value === SEPARATOR || (allowedCurrencies?.includes(value) ?? true))
    .map(({ value, text }) => ({ value, label: useShortLabel ? value : text }))
  const currencies = kept.filter(({ value }) => value !== SEPARATOR)
  return currencies.length > 1 ? kept : currencies
}

export function useCurrencySelect(props: CurrencySelectProps, emit: EmitFn<SelectEvents>) {
  const { $t } = useI18n()
  const options = shallowRef<VSelectOption[]>([])
  const isLoading = ref(false)
  const hasFailed = ref(false)
  const attempt = ref(1)
  const form = useFormContext()

  const select = (value: string) => emit('change', { target: { name: props.name ?? '', value } })

  function offer(currencies: readonly CountryCurrency[], countryCode: string, wanted?: string) {
    options.value = toOptions(currencies, props)
    const option = options.value.find(({ value }) => value === wanted) ?? options.value[0]
    if (option) return select(option.value)
    const code = countryCode.toUpperCase()
    logger.error(`No valid currency provided via getCurrenciesByCountry for ${code}, edit regcountries!`)
  }

  watch(
    [() => props.countryCode ?? '', attempt],
    async ([countryCode], [previousCode], onCleanup) => {
      let isWanted = true
      onCleanup(() => (isWanted = false))
      options.value = []
      hasFailed.value = false
      isLoading.value = !!countryCode
      // The form must not keep, unseen, the currency of the country before.
      if (previousCode) select('')
      if (!countryCode) return

      try {
        const answer = await getCurrenciesByCountry(useGraphqlClient(), { options: { countryCode } }, { silent: false })
        const chosen = previousCode && previousCode !== countryCode ? undefined : props.chosenCurrency
        if (isWanted && answer) offer(answer.currencies ?? [], countryCode, chosen)
      } catch (error) {
        if (!isWanted) return
        hasFailed.value = true
        throw error
      } finally {
        if (isWanted) isLoading.value = false
      }
    },
    { immediate: true },
  )

  const isAwaited = computed(() => isLoading.value && !props.selectedValue)
  watch(isAwaited, () => (form.isFillingItself = isAwaited.value), { immediate: true, flush: 'sync' })
  onScopeDispose(() => (form.isFillingItself = false))

  const selectProps = computed<SingleSelectProps>(() => {
    const {
      countryCode,
      allowedCurrencies: _allowed,
      chosenCurrency: _chosen,
      loaderDelay: _delay,
      useShortLabel: _short,
      ...own
    } = props
    return {
      ...own,
      options: options.value,
      disabled: own.disabled || options.value.length <= 1,
      placeholder: countryCode ? own.placeholder : $t('TOVU_CURRENCY_SELECTOR_HINT'),
      error: isLoading.value ? undefined : own.error,
      // A customer whose country is fixed has no other way to ask again, and cannot register without a currency.
      ...(hasFailed.value && { error: undefined, hintLink: { text: $t('TOVU_LOAD_RETRY') } }),
    }
  })

  return { isLoading, selectProps, retry: () => void attempt.value++ }
}
