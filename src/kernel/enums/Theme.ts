/**
 * Names the themes, each value the same upper-case text as its member.
 */
export enum Theme {
  LIGHT = 'LIGHT',
  DARK = 'DARK',
  AUTO = 'AUTO',
  MIDNIGHT = 'MIDNIGHT',
}
