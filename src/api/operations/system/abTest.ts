import { defineQuery, type NoInput } from '@/api/documents/defineOperation'

export interface Experiment {
  id?: string | null
  name?: string | null
  split?: { id?: string | null; name?: string | null } | null
  status?: string | null
}

export interface AssignmentResult {
  experiments: Experiment[] | null
}

/** The experiments that the visitor takes part in, each with its split. */
export const getAssignment = defineQuery<NoInput, AssignmentResult>({
  name: 'getAssignment',
  path: 'abTest.getAssignment',
  input: 'EmptyQueryRequest',
  select: `
    experiments { id name split { id name } status }
  `,
})
