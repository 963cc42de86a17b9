export enum SearchTab {
  UNDEFINED = '-1',
  SPORTS = '0',
  SLOTS = '1',
}
