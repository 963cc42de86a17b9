/** The tabs of the customer's bonuses. */
export enum ProfileButtonsTab {
  SPORTS = '0',
  EGS = '1',
}
