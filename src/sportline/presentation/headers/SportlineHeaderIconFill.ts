/**
 * Names the fill colours a sportline header icon can take.
 */
export enum SportlineHeaderIconFill {
  RED = 'red',
  HIGHLIGHT = 'highlight',
  DARK_YELLOW = 'dark-yellow',
}
