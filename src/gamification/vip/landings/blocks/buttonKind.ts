/**
 * Ranks the landing buttons from primary down to quaternary.
 */
export enum buttonKind {
  PRIMARY = 'primary',
  SECONDARY = 'secondary',
  TERTIARY = 'tertiary',
  QUATERNARY = 'quaternary',
}
