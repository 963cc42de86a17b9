/**
 * Gives the one-column and two-column layouts their text values.
 */
export enum DetailsLayoutType {
  OneColumn = '1',
  TwoColumn = '2',
}
