export enum BreadcrumbType {
  DEFAULT = 'default',
  /** A filled control that opens a menu. */
  MENU = 'menu',
}

export enum CrumbLayout {
  DEFAULT = 'default',
  WIDE = 'wide',
  /** The title is left to screen readers. */
  ICON = 'icon',
}
