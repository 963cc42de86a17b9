/**
 * Three string values that tell the kinds of pill apart.
 */
export enum AdventMapPillKind {
  TEXT = 'text',
  COUNTDOWN = 'countdown',
  DONE = 'done',
}
