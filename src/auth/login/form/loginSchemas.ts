import { LoginType } from '@/api/enums/auth'
import type { FormSchema, JsonSchema } from '@/forms/schema/FormSchema'
import { emailPattern } from '@/kernel/text/emailPattern'
import { LoginFieldName } from './loginFields'

// Refuses only a backslash followed by ones. It is no back-reference: customers have passwords such as "aaa123".
const PASSWORD_PATTERN = String.raw`^(?!.*.\\1{2,}).+$`

const text: JsonSchema = { type: 'string' }

function createSchema(login: JsonSchema): FormSchema {
  return {
    type: 'object',
    required: [LoginFieldName.LOGIN, LoginFieldName.PASSWORD],
    properties: {
      [LoginFieldName.LOGIN]: login,
      [LoginFieldName.PASSWORD]: { ...text, pattern: PASSWORD_PATTERN },
      [LoginFieldName.CAPTCHA_TYPE]: text,
      [LoginFieldName.CHECKBOX]: { type: 'boolean' },
      loginType: text,
    },
  }
}

export const LOGIN_SCHEMAS: Record<LoginType, FormSchema> = {
  [LoginType.ACCOUNT]: createSchema({ ...text, pattern: '^[0-9]+$' }),
  [LoginType.EMAIL]: createSchema({ ...text, pattern: emailPattern }),
  [LoginType.PHONE]: createSchema({
    type: 'object',
    required: ['suffix', 'prefix'],
    properties: { suffix: text, prefix: text, countryCode: text },
    // Thai numbers are written with their leading zero.
    if: { required: ['prefix'], properties: { prefix: { const: '66' } } },
    // oxlint-disable-next-line unicorn/no-thenable -- a keyword of JSON Schema
    then: { properties: { suffix: { pattern: '^[0-9]{5,15}$' } } },
    else: { properties: { suffix: { pattern: '^[1-9][0-9]{4,14}$' } } },
  }),
}
