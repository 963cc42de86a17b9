/*
 * Connects the password control to a form field and turns the schema's limits into the rules it
 * lists. The common props are extended with rule groups, built from the minimum length and the
 * pattern. Events are the usual value events plus a press on a hint link.
 */
import { computed } from 'vue'
import { CustomInputEventType } from '@/forms/inputs/core/inputEvents'
import type { HintLinkSide } from '@/forms/inputs/frame/hintProps'
import PasswordInput from '@/forms/inputs/password/PasswordInput.vue'
import type { PasswordRuleGroup } from '@/forms/inputs/password/passwordRules'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useCommonFormWidgetProps } from '@/forms/widgets/core/useCommonFormWidgetProps'
import { useBaseFormWidgetEvents } from '@/forms/widgets/core/widgetEvents'
import { useI18n } from '@/stores/i18n/useI18n'

export function useFormPassword(props: FormWrapperWidgetProps) {
  const { $t } = useI18n()
  const common = useCommonFormWidgetProps(props)

  // A missing or zero length and a missing pattern add no group, so the result may be empty. The
  // length group comes first.
  function getGroups() {
    const { minLength, pattern } = props.extraProperties ?? {}
    const groups: PasswordRuleGroup[] = []
    if (minLength) {
      const message = $t('TOVU_PASSWORD_LENGTH_DYNAMIC_LENGTH', { number: String(minLength) })
      // A minimum of 8 gives `.{8,}$`, which longer passwords match too. One valid rule satisfies
      // this group.
      groups.push({ rules: [{ message, regexp: `.{${minLength},}$` }], requiredValidRules: 1 })
    }
    if (pattern) {
      // Two of one rule: the group never counts as satisfied, so its rule is always listed.
      groups.push({ rules: [{ message: $t('TOVU_PASSWORD_NUMBER'), regexp: pattern }], requiredValidRules: 2 })
    }
    return groups
  }

  // The name is set again after the common props, where an option could have replaced it. Building
  // the groups inside the computed keeps them in step with the schema's properties.
  return { componentProps: computed(() => ({ ...common.componentProps.value, name: props.name, groups: getGroups() })) }
}

export const FormPassword = createFormFieldWidget(PasswordInput, {
  name: 'FormPassword',
  useComponentProps: useFormPassword,
  useEvents: (emit) => ({
    ...useBaseFormWidgetEvents(emit),
    // Carries the side of the link, not the field's name; the form puts the name before it on the
    // way to the screen.
    emitHintLinkClicked: (side: HintLinkSide) => emit(CustomInputEventType.HINT_LINK_CLICKED, side),
  }),
})
