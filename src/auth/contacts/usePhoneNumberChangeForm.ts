import { computed } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import { PHONE_FIELDS } from '@/auth/registration/forms/registrationFieldNames'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import type { FormPhoneValue } from '@/forms/schema/phoneValue'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { mapRecord } from '@/kernel/values/reshapeRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePhoneValidatorPatterns } from './usePhoneValidatorPatterns'

export interface PhoneNumberChangeFormProps {
  customErrors?: FormCustomErrors | null
  /** The request is running. */
  isPending?: boolean
  /** The number in use, as it is to be shown. */
  currentPhone?: string
  /** What the field starts with; the prefix of the customer's country when absent. */
  defaultPhoneValue?: FormPhoneValue
  /** Replaces the text before the current number. */
  hintText?: string
  /** The hint under the field. */
  inputHint?: string
  /** Replaces the field's label. */
  phoneInputTitle?: string
  /** Replaces the field's placeholder. */
  phoneInputPlaceholder?: string
  /** Replaces the button's label. */
  submitButtonLabel?: string
  /** A registration form of the server's. It shows the phone, and the country and currency that go with it. */
  additionalSchemaProperties?: { schema?: FormSchema; uiSchema?: FormUiSchema }
  /** The owner gives the side margins. */
  noHorizontalPadding?: boolean
}

const { PHONE_INPUT } = CustomerFieldType

const DEFAULT_SCHEMA: FormSchema = {
  type: 'object',
  required: [PHONE_INPUT],
  properties: {
    [PHONE_INPUT]: {
      type: 'object',
      required: ['prefix', 'suffix'],
      properties: { prefix: { type: 'string' }, suffix: { type: 'string' } },
    },
  },
}

export function usePhoneNumberChangeForm(props: PhoneNumberChangeFormProps) {
  const { $t } = useI18n()
  const { getDefaultPhoneValueForForm } = useFormDefaultPhoneValue()
  const phonePatterns = usePhoneValidatorPatterns()

  function getPhoneField(): FormUiSchemaField {
    return {
      widget: FormControlType.Phone,
      title: props.phoneInputTitle || $t('JSPNAV_CONTACTS_REQUEST_PHONE_NUMBER'),
      hintMessage: props.inputHint,
      default: props.defaultPhoneValue ?? getDefaultPhoneValueForForm(),
      options: { placeholder: props.phoneInputPlaceholder || $t('TOVU_PHONE_INPUT_PLACEHOLDER') },
    }
  }

  const uiSchema = computed((): FormUiSchema => {
    const given = props.additionalSchemaProperties?.uiSchema
    return {
      ...given,
      fields: given
        ? mapRecord(given.fields ?? {}, (field, name) =>
            PHONE_FIELDS.includes(name) ? field : { ...field, hidden: true },
          )
        : { [PHONE_INPUT]: getPhoneField() },
      submitButton: { label: props.submitButtonLabel || $t('TOVU_LABEL_SAVE') },
      validatorErrorPatterns: phonePatterns.value,
    }
  })

  return { schema: computed(() => props.additionalSchemaProperties?.schema ?? DEFAULT_SCHEMA), uiSchema }
}
