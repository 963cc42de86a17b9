import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ValidationSchema } from '@/api/enums/settings'
import { getFormSchema } from '@/api/operations/system/system'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { parseFormSchema } from '@/forms/schema/parseFormSchema'

/** The schemas that the server hands out by name. Each is undefined until it has been fetched. */
export const useFormsStore = defineStore('forms', () => {
  const client = useGraphqlClient()
  const schemas = shallowRef<Partial<Record<ValidationSchema, FormSchema>>>({})
  const schemaNamed = (name: ValidationSchema) => computed(() => schemas.value[name])

  /** Rejects when the request fails or its text is no schema; the one held before then stays. */
  async function fetchSchema(name: ValidationSchema): Promise<void> {
    const answer = await getFormSchema(client, { options: { schema: name } })
    if (answer?.content) schemas.value = { ...schemas.value, [name]: parseFormSchema(answer.content) }
  }

  return {
    restoreBySendSms: schemaNamed(ValidationSchema.RESTORE_PASSWORD_SEND_SMS_TO_PHONE),
    restoreBySendLinkToEmail: schemaNamed(ValidationSchema.RESTORE_PASSWORD_SEND_LINK_TO_EMAIL),
    restoreByEmail: schemaNamed(ValidationSchema.RESTORE_PASSWORD_BY_EMAIL),
    restoreByPhone: schemaNamed(ValidationSchema.RESTORE_PASSWORD_BY_PHONE),
    customerLimitsSchema: schemaNamed(ValidationSchema.CUSTOMER_LIMITS),
    changePasswordSchema: schemaNamed(ValidationSchema.CHANGE_PASSWORD),
    fetchSchema,
  }
})
