/**
 * Named choices for the look and layout of lists and their rows, passed in as props.
 */
export enum ListType {
  /** The rows share one card. */
  GROUP = 'group',
  /** Each row is a card. */
  SEPARATE = 'separate',
}

export enum ListItemSuffixAlign {
  TOP = 'top',
  CENTER = 'center',
}

/**
 * `PROMO` makes `getAccordionIconName` ignore the row's own icon and show a checkbox or a filled
 * check.
 */
export enum ListItemAccordionKind {
  DEFAULT = 'default',
  PROMO = 'promo',
}

export enum ListItemExtendedKind {
  ICON = 'icon',
  ICON_WITH_BACKGROUND = 'icon-with-background',
  LOGO = 'logo',
  NOTIFICATION = 'notification',
  CHECKBOX = 'checkbox',
}

export enum ListItemExtendedSubtitleColor {
  DEFAULT = 'default',
  BRAND = 'brand',
  PRIMARY = 'primary',
}
