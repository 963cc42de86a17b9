/** How the balance block lays out its cards. */
export enum BalanceMode {
  Single = 'single',
  Multiple = 'multiple',
  Slider = 'slider',
}
