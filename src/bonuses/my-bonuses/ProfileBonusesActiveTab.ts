/** The values of the query "category", by which a link to the customer's bonuses chooses the tab. */
export enum ProfileBonusesActiveTab {
  SPORT = 'sport',
  GAME = 'game',
}
