import type { PhoneCodeMethod } from '@/api/enums/auth'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DEFAULT_CODE_LENGTH = 6

/** A code that is read out in a call may be shorter than one in a message. */
export function getPhoneCodeLength(method: PhoneCodeMethod | null): number {
  const lengths: Partial<Record<PhoneCodeMethod, number>> = useSiteConfigStore().phoneCodeLengthSettings ?? {}
  return (method && lengths[method]) || DEFAULT_CODE_LENGTH
}

export function getPhoneCodeSchema(name: string, length: number, others?: FormSchema['properties']): FormSchema {
  return {
    type: 'object',
    required: [name],
    properties: {
      [name]: { type: 'string', pattern: `^[0-9]{0,${length}}$`, minLength: length, maxLength: length },
      ...others,
    },
  }
}
