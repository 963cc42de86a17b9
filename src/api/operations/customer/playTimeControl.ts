import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type { PlayTime, PlayTimeResult } from '@/api/types/customer/limits'

/** The state of the play-time reminder. */
export const playTimeControl = defineQuery<EmptyInput, PlayTimeResult>({
  name: 'playTimeControl',
  path: 'playTimeControl.getState',
  input: 'EmptyQueryRequest!',
  select: 'state { hours minutes percentLeft startDt timeLeft }',
})

/** Sets the play-time reminder. */
export const doPlayTimeControl = defineMutation<PlayTime, PlayTimeResult>({
  name: 'doPlayTimeControl',
  path: 'playTimeControl.setTimer',
  input: 'ActivateTimerRequest!',
  sendOnce: true,
  select: 'state { hours minutes timeLeft startDt percentLeft }',
})

/** Switches the play-time reminder off. */
export const doDeactivateTimer = defineMutation<EmptyInput, Acknowledgement>({
  name: 'doDeactivateTimer',
  path: 'playTimeControl.deactivateTimer',
  input: 'EmptyMutationRequest!',
  sendOnce: true,
  select: 'result',
})
