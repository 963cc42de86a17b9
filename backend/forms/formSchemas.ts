/*
 * Holds the JSON schemas of the password and limit forms and hands them out as JSON text.
 * `defineForm` combines the shared field rules into one object schema per form, and
 * `getFormSchema` looks a form up by its enum value.
 */
import { ValidationSchema } from '@/api/enums/settings'
import type { FormSchemaInput, FormSchemaResult } from '@/api/types/forms'
import type { FormSchema, JsonSchema } from '@/forms/schema/FormSchema'
import { OperationError } from '@backend/core/OperationError'

/** The rules that every form of this back end has for these fields. */
export const fieldSchemas = {
  email: { type: 'string', pattern: '^[^\\s@]+@[^\\s@.]+(\\.[^\\s@.]+)+$' },
  phone: {
    type: 'object',
    properties: {
      prefix: { type: 'string', pattern: '^[0-9]{1,4}$' },
      suffix: { type: 'string', pattern: '^[1-9][0-9]{4,14}$' },
      countryCode: { type: 'string' },
    },
    required: ['prefix', 'suffix'],
  },
  newPassword: { type: 'string', minLength: 8, maxLength: 64, pattern: '^(?=.*[A-Za-z])(?=.*[0-9])' },
  amount: { type: 'string', pattern: '^[0-9]+(\\.[0-9]{1,2})?$' },
  text: { type: 'string' },
} satisfies Record<string, JsonSchema>

const { email, phone, newPassword, amount, text } = fieldSchemas

/**
 * Keys of `required` become properties and also fill the required list, while keys of `optional`
 * become properties only. If a name stood in both, the optional rule would replace the other, yet
 * the name would stay required.
 */
function defineForm(required: Record<string, JsonSchema>, optional: Record<string, JsonSchema> = {}): FormSchema {
  return { type: 'object', properties: { ...required, ...optional }, required: Object.keys(required) }
}

const captchaAnswers = { captchaAnswer: text, captchaAnswerV3: text }

/**
 * The `Record` type makes the compiler demand a schema for each member of the enum.
 */
const SCHEMAS: Record<ValidationSchema, FormSchema> = {
  [ValidationSchema.RESTORE_PASSWORD_SEND_LINK_TO_EMAIL]: defineForm({ email }, captchaAnswers),
  [ValidationSchema.RESTORE_PASSWORD_SEND_SMS_TO_PHONE]: defineForm({ phone }, captchaAnswers),
  [ValidationSchema.RESTORE_PASSWORD_BY_EMAIL]: defineForm({ pwd: newPassword }),
  [ValidationSchema.RESTORE_PASSWORD_BY_PHONE]: defineForm({ pwd: newPassword }, captchaAnswers),
  [ValidationSchema.CHANGE_PASSWORD]: defineForm({ oldPassword: text, newPassword }),
  [ValidationSchema.CUSTOMER_LIMITS]: defineForm({}, { dailyLimit: amount, weeklyLimit: amount, monthlyLimit: amount }),
}

export function getFormSchema({ schema }: FormSchemaInput): FormSchemaResult {
  // The name comes from the caller, so a plain lookup would not do: `toString`, for example, would
  // find an inherited member and pass.
  if (!Object.hasOwn(SCHEMAS, schema)) throw new OperationError('NOT_FOUND', `There is no schema "${schema}"`)
  return { content: JSON.stringify(SCHEMAS[schema]) }
}
