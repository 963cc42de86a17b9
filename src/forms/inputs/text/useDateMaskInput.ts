/*
 * Lets a masked field work on day-month-year digits while its owner sees ISO dates. Incoming
 * values become digits through toFieldDigits, and the field's events leave through convert, which
 * restores the ISO form once all eight digits are there. Both directions write the shared digits.
 */
import { computed, ref, watch, type EmitFn } from 'vue'
import type { BaseInputEvents, InputValueEvent } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps } from '@/forms/inputs/core/inputProps'
import { getDigits } from '@/forms/inputs/core/textEditing'
import type { MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { useI18n } from '@/stores/i18n/useI18n'

export const DATE_PATTERN = '99.99.9999'
const DEFAULT_TEMPLATE = 'DD.MM.YYYY'

function toFieldDigits(value: BaseInputProps['value']): string {
  // "1990-03-05" becomes "05031990", and anything after the day is dropped. A partial value such
  // as "3102" does not match and keeps its digits in order.
  return getDigits(String(value ?? '').replace(/^(\d{4})-(\d\d)-(\d\d).*/, '$3$2$1'))
}

/** A whole date is "YYYY-MM-DD", whether or not that day exists; a partial one stays its digits. */
function toDateValue(digits: string): string {
  return digits.replace(/^(\d\d)(\d\d)(\d{4})$/, '$3-$2-$1')
}

export function useDateMaskInput(props: Pick<BaseInputProps, 'name' | 'value'>, emit: EmitFn<BaseInputEvents>) {
  const { $t } = useI18n()
  const digits = ref('')
  watch(
    () => props.value,
    (value) => (digits.value = toFieldDigits(value)),
    { immediate: true },
  )

  const mask = computed<MaskOptions>(() => {
    // Without a translation the text is the key or a row of dashes, and neither fits the pattern.
    const template = $t('TOVU_DATE_INPUT_FORMAT')
    return { pattern: DATE_PATTERN, placeholder: template.length === DATE_PATTERN.length ? template : DEFAULT_TEMPLATE }
  })

  function convert({ target }: InputValueEvent): InputValueEvent {
    // Set before the event goes out, so when the owner hands "1990-02-31" back it yields the same
    // "31021990" and nothing changes in the field.
    digits.value = target.value
    return { target: { name: props.name ?? '', value: toDateValue(target.value) } }
  }

  const listeners = {
    input: (event: InputValueEvent) => emit('input', convert(event)),
    change: (event: InputValueEvent) => emit('change', convert(event)),
    focus: (event: InputValueEvent) => emit('focus', convert(event)),
    blur: (event: InputValueEvent) => emit('blur', convert(event)),
  }

  return { digits, mask, listeners }
}
