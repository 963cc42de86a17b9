/**
 * The two heights that a badge can take, as string values.
 */
export enum BadgeSize {
  DEFAULT = 'default',
  LARGE = 'large',
}
