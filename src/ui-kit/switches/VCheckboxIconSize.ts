/**
 * Gives the two sizes of a checkbox icon as strings.
 */
export enum VCheckboxIconSize {
  SMALL = 'small',
  DEFAULT = 'default',
}
