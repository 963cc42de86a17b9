/** `THEME` is the look of the theme switcher, where on means dark. */
export enum SwitchKind {
  DEFAULT = 'default',
  THEME = 'theme',
}
