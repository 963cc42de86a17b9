import { defineQuery, type NoInput } from '@/api/documents/defineOperation'

/** The experiments that the visitor takes part in, each with its split. */
export const getAssignment = defineQuery<NoInput, unknown>({
  name: 'getAssignment',
  path: 'abTest.getAssignment',
  input: 'EmptyQueryRequest',
  select: `
    experiments { id name split { id name } status }
  `,
})
