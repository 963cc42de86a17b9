/**
 * The two sizes a pie timer can take, as strings.
 */
export enum VPieTimerSize {
  SMALL = 'small',
  DEFAULT = 'default',
}
