/**
 * Explains the accumulator boost; the names in braces are placeholders and must stay unchanged.
 */
export default {
  TOVU_WIN_BOOST_INFO_MODAL_CAPTION: 'Win up to {max} more',
  TOVU_WIN_BOOST_INFO_MODAL_DESCRIPTION:
    'Put at least {minCount} selections with odds of {minOdds} or more into an accumulator, and we add {minBoost} to {maxBoost} to your winnings. The more selections, the bigger the boost.',
}
