import { defineQuery, type EmptyInput } from '@/api/documents/defineOperation'

/** The customer's progress on the fast track to VIP. */
export const getState = defineQuery<EmptyInput, unknown>({
  name: 'getState',
  path: 'vipFastTrack.getState',
  input: 'EmptyQueryRequest!',
  select: 'status verificationStatus depositStatus depositAmount depositCurrency',
})
