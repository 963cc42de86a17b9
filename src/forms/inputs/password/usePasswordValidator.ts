import { computed } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { getPasswordRuleResults, PasswordRuleStatus, type PasswordRuleGroup } from './passwordRules'

export interface PasswordValidatorProps {
  groups?: readonly PasswordRuleGroup[]
  /** The text to judge. */
  password?: string
  /** While the customer is typing, a failing rule is not yet an error. */
  isFocused?: boolean
  /** Replaces the standard line for a good password. */
  successMessage?: string
  /** An error from elsewhere; it shows once every rule holds. */
  error?: string
  /** Shows only the first error. */
  singleError?: boolean
}

interface RuleLine {
  message: string
  status: PasswordRuleStatus
}

export function usePasswordValidator(props: PasswordValidatorProps) {
  const strongPasswordText = useI18n().$translate('TOVU_VALID_STRONG_PASSWORD')
  const results = computed(() => getPasswordRuleResults(props.groups ?? [], props.password ?? ''))
  const isValidPassword = computed(() => results.value.every(({ isValid }) => isValid))

  const templates = computed<RuleLine[]>(() => {
    if (isValidPassword.value) {
      if (props.error) return [{ message: props.error, status: PasswordRuleStatus.ERROR }]
      return [{ message: props.successMessage || strongPasswordText.value, status: PasswordRuleStatus.SUCCESS }]
    }

    const failingStatus = props.isFocused ? PasswordRuleStatus.DEFAULT : PasswordRuleStatus.ERROR
    const lines = results.value.map(({ message, isValid }) => ({
      message,
      status: isValid ? PasswordRuleStatus.SUCCESS : failingStatus,
    }))
    const firstError = lines.find(({ status }) => status === PasswordRuleStatus.ERROR)
    return props.singleError && firstError ? [firstError] : lines
  })

  return { isValidPassword, templates }
}
