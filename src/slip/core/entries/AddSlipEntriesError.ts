/** Why selections could not be added to the slip. */
export enum AddSlipEntriesError {
  LIMIT = 'limit',
  DUPLICATE = 'duplicate',
}
