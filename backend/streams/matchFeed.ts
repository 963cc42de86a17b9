import type { Routes } from '@backend/core/defineSubject'
import { isVirtual, listEvents } from '@backend/line/answers/eventFilters'
import { isLive, type LineEvent } from '@backend/line/lineEvent'
import { findEvent, scoreOf } from '@backend/line/selections'
import { WIDGETS_PATH } from '@backend/widgets/widgetPage'

/** Stands in for the providers' own servers: the framed pages read what they draw from here. */
export const FEED_PATH = `${WIDGETS_PATH}/match-feed`

const MAX_LISTED = 30

function describeMatch(event: LineEvent) {
  const [home, away] = event.teams
  return {
    home: home?.name,
    away: away?.name,
    league: event.league.name,
    family: event.league.region.sport.family,
    score: scoreOf(event) ?? '–',
  }
}

export function addMatchFeed(app: Routes): void {
  app.get(`${FEED_PATH}/match`, (c) => {
    const event = findEvent(c.var.call, c.req.query('id') ?? '')
    return event ? c.json(describeMatch(event)) : c.notFound()
  })
  app.get(`${FEED_PATH}/live/:skin/:language`, (c) => {
    const events = listEvents(c.var.call, (event) => isLive(event) && !event.isOutright && !isVirtual(event))
    return c.json(events.slice(0, MAX_LISTED).map(describeMatch))
  })
}
