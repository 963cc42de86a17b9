import { defineSubject } from '@backend/core/defineSubject'
import { getFormSchema } from './formSchemas'

/** What the forms of all features ask the server for. */
export const forms = defineSubject({
  name: 'forms',
  operations: { getFormSchema },
})
