/**
 * Names the kinds of snack bar, each value repeating its member's name.
 */
export enum SnackBarType {
  DEFAULT = 'DEFAULT',
  ERROR = 'ERROR',
  WARNING = 'WARNING',
  SUCCESS = 'SUCCESS',
}
