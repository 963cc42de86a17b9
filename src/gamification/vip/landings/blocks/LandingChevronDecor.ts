/**
 * Names the decorations a landing chevron can have, none included.
 */
export enum LandingChevronDecor {
  NONE = 'none',
  STAR = 'star',
  CIRCLE = 'circle',
  DOUBLE_CIRCLE = 'double-circle',
}
