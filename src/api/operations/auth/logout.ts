import { defineMutation, type NoInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'

/** Ends the session on the server. */
export const logout = defineMutation<NoInput, Acknowledgement>({
  name: 'logout',
  path: 'auth.logout',
  select: 'result',
  isForSession: true,
  sendOnce: false,
})
