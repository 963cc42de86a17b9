/**
 * Holds the banner wording; {count} is a slot for a number.
 */
export default {
  TOVU_BANNERS_LABEL: 'Highlights',
  TOVU_SPORT_BANNER_SPECIAL_OFFER: 'Special offer',
  TOVU_PLURAL_SECONDS_MANY: '{count} seconds',
}
