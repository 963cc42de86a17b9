import { defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import type { VipFastTrackState } from '@/api/types/gamification/vipFastTrack'

/** The customer's progress on the fast track to VIP. */
export const getState = defineQuery<EmptyInput, VipFastTrackState>({
  name: 'getState',
  path: 'vipFastTrack.getState',
  input: 'EmptyQueryRequest!',
  select: 'status verificationStatus depositStatus depositAmount depositCurrency',
})
