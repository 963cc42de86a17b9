import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'

/** The state of the play-time reminder. */
export const playTimeControl = defineQuery<EmptyInput, unknown>({
  name: 'playTimeControl',
  path: 'playTimeControl.getState',
  input: 'EmptyQueryRequest!',
  select: 'state { hours minutes percentLeft startDt timeLeft }',
})

/** Sets the play-time reminder. */
export const doPlayTimeControl = defineMutation<unknown, unknown>({
  name: 'doPlayTimeControl',
  path: 'playTimeControl.setTimer',
  input: 'ActivateTimerRequest!',
  select: 'state { hours minutes timeLeft startDt percentLeft }',
})

/** Switches the play-time reminder off. */
export const doDeactivateTimer = defineMutation<EmptyInput, unknown>({
  name: 'doDeactivateTimer',
  path: 'playTimeControl.deactivateTimer',
  input: 'EmptyMutationRequest!',
  select: 'result',
})
