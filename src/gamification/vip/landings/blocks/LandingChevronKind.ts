/**
 * Tells the primary landing chevron from the secondary one.
 */
export enum LandingChevronKind {
  PRIMARY = 'primary',
  SECONDARY = 'secondary',
}
