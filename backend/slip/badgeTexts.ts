/**
 * The short label that marks a bet builder bet.
 */
export default {
  TOVU_BET_BUILDER_LABEL: 'BB',
}
