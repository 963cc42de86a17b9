/**
 * Names the decimal and American odds formats in English.
 */
export default {
  DECIMAL_ODDS_TYPE: 'Decimal',
  AMERICAN_ODDS_TYPE: 'American',
}
