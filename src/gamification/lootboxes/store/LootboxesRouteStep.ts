/** What the page of a lootbox shows. */
export enum LootboxesRouteStep {
  LOADING = 'LOADING',
  ANIMATION = 'ANIMATION',
  PRIZE = 'PRIZE',
  ERROR = 'ERROR',
  ABSENT = 'ABSENT',
}
