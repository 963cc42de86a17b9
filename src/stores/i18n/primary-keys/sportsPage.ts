// The navigation and the titles of the sports, region and league pages, which are often the first screen.
export default [
  'TOVU_SPORTLINE_SECTIONS_LABEL',
  'TOVU_SPORTLINE_BREADCRUMBS_LABEL',
  'TOVU_SPORTLINE_MATCHES_TITLE',
  'TOVU_SPORTLINE_TOP_MATCHES_TITLE',
  'TOVU_SPORTS_REGIONS_ALL_TITLE',
  'TOVU_SPORT_EVENTS_FILTER_HIGHEST_ODDS',
]
