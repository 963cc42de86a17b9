import { defineSubject } from '@backend/core/defineSubject'

/** The settings of the search screen. The line answers the search itself. */
export const search = defineSubject({
  name: 'search',

  siteConfig: {
    search: {
      searchMinCharsSize: 3,
      popularSearchQueries: ['Harbour City', 'Premier Division', 'Coastal Cup', 'Valmora', 'Capital Masters'],
    },
  },
})
