/** How an awaited jump through the history ended. */
export enum ForceBackResult {
  TRAVERSED = 'traversed',
  FAILED = 'failed',
  TIMEOUT = 'timeout',
  /** There was nothing to jump over. */
  NONE = 'none',
}
