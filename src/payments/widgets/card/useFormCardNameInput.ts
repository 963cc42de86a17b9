import { computed } from 'vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { useCommonFormWidgetProps } from '@/forms/widgets/core/useCommonFormWidgetProps'
import { CARD_HOLDER_PATTERN } from '@/payments/core/cards/cardChecks'
import { useI18n } from '@/stores/i18n/useI18n'

/** The pattern by which the server's forms ask for a first name and a surname. */
export const NAME_SURNAME_PATTERN = '^[A-Za-z-.]+(?: +[A-Za-z-.]+)+ *$'

/** A rule is a text without flags, so this one spells out both cases. */
const LATIN_WORDS = CARD_HOLDER_PATTERN.source.replaceAll('A-Z', 'A-Za-z')

export function useFormCardNameInput(props: FormWrapperWidgetProps) {
  const { $t } = useI18n()
  const common = useCommonFormWidgetProps(props)

  const componentProps = computed(() => {
    const rules = [{ regexp: LATIN_WORDS, message: $t('TOVU_CARDHOLDER_VALIDATION') }]
    if (props.extraProperties?.pattern === NAME_SURNAME_PATTERN) {
      rules.push({ regexp: NAME_SURNAME_PATTERN, message: $t('TOVU_CARDHOLDER_NAME_SURNAME_VALIDATION') })
    }
    return {
      ...common.componentProps.value,
      validatorGroups: [{ rules, requiredValidRules: rules.length }],
      validatorSuccessMessage: rules.at(-1)?.message,
    }
  })
  return { componentProps }
}
