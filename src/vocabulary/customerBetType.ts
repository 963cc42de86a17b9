/** What the customer mostly bets on. */
export enum CustomerBetType {
  EGS = 'EGS',
  SPORT = 'SPORT',
  UNDEFINED = 'UNDEFINED',
}
