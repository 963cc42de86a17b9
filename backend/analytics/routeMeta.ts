/*
 * Supplies the head texts of pages by route name, some fixed and some written as `<% %>` templates
 * that read a `data` object. It is plain data, which the analytics subject passes on as its route
 * configs.
 */
import type { RouteConfig } from '@backend/core/defineSubject'

/**
 * JSON.stringify leaves the template marks as they are, since they hold no quotes or backslashes
 * that JSON would escape.
 */
const SPORTS_EVENT = {
  '@context': 'https://schema.org',
  '@type': 'SportsEvent',
  name: '<%= data.name %>',
  startDate: '<%= data.startDateISO %>',
  sport: '<%= data.sport %>',
}

/** The head texts of the pages. A page without an entry has the default title. */
export const routeMeta: RouteConfig[] = [
  {
    name: 'home',
    metaInfo: {
      meta: [{ name: 'description', content: 'Live and pre-match odds, casino games and fast payouts.' }],
    },
  },
  { name: 'sportline-live-events', metaInfo: { title: 'Live betting | Mirk' } },
  { name: 'sportline-cybersport', metaInfo: { title: 'Esports betting | Mirk' } },
  {
    name: 'sport-event-details',
    metaInfo: {
      title: '<% if (data.name) { %><%= data.name %>: odds | Mirk<% } %>',
      meta: [{ property: 'og:title', content: '<%= data.name %>' }],
      script: [{ type: 'application/ld+json', content: JSON.stringify(SPORTS_EVENT) }],
    },
  },
]
