/*
 * Serves as JSON what the framed match and league pages draw. addMatchFeed registers three routes:
 * one match by its id, the live matches and the league tables. Both lists pass through
 * listBySport, which nests leagues under their sport and merges in what the caller's describe
 * function returns, matches or rows. The lists are put together on each request, so a page that
 * fetches again gets the present state.
 */
import { groupBy, uniq } from 'lodash-es'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'
import { isVirtual, listEvents } from '@backend/line/answers/eventFilters'
import type { League } from '@backend/line/catalog/leagues'
import { isLive, type LineEvent, rulesOf } from '@backend/line/lineEvent'
import { useLine } from '@backend/line/seedLine'
import { findEvent, scoreOf } from '@backend/line/selections'
import { isPlayedInSets } from '@backend/statistics/pastMatches'
import { seasonOf } from '@backend/statistics/season'
import { WIDGETS_PATH } from '@backend/widgets/widgetPage'

/** Stands in for the providers' own servers: the framed pages read what they draw from here. */
export const FEED_PATH = `${WIDGETS_PATH}/match-feed`

/**
 * A missing team leaves its name undefined, and JSON drops such a field.
 */
function describeMatch(event: LineEvent) {
  const [home, away] = event.teams
  return {
    home: home?.name,
    away: away?.name,
    family: event.league.region.sport.family,
    score: scoreOf(event) ?? '–',
  }
}

/** "67'", "3Q 4'", "Half-time" or "2nd set". */
function momentOf(event: LineEvent): string | undefined {
  // Only progress that ends in a minute mark is shown as a time; anything else, or none, falls
  // back to the stage. On a clock that counts down the minute alone doesn't tell how far the match
  // is, so the short stage goes before it.
  const { stage, shortStage, progress, fullProgress } = rulesOf(event).describe(event.play)
  if (!progress?.endsWith("'")) return stage
  return fullProgress?.timeDirection === 'REVERSE' ? `${shortStage} ${progress}` : progress
}

/**
 * Periods of [6, 4] and [2, 1] become "6:4 2:1". For sports without sets the field is false, which
 * the page treats like an empty text.
 */
function describeLiveMatch(event: LineEvent) {
  const sets = isPlayedInSets(event.league.region.sport) && event.play.periods.map((set) => set.join(':')).join(' ')
  return { ...describeMatch(event), moment: momentOf(event), sets }
}

/** Both pages list leagues below their sport. */
function listBySport<Details>(leagues: readonly League[], describe: (league: League) => Details) {
  // Grouped by name, so sports that share a name would fall together. Leagues keep the order they
  // came in.
  const sports = groupBy(leagues, ({ region }) => region.sport.name)
  return Object.entries(sports).map(([sport, own]) => ({
    sport,
    leagues: own.map((league) => ({ name: league.name, region: league.region.name, ...describe(league) })),
  }))
}

/**
 * Leagues are compared as objects, both in uniq and in the filter, so events of one league must
 * share one league object. A league without a live match doesn't appear.
 */
function listLiveMatches(world: World) {
  const events = listEvents(world, (event) => isLive(event) && !event.isOutright && !isVirtual(event))
  return listBySport(uniq(events.map(({ league }) => league)), (league) => ({
    matches: events.filter((event) => event.league === league).map(describeLiveMatch),
  }))
}

function listTables(world: World) {
  const leagues = useLine(world).leagues.filter(({ region: { sport } }) => sport.teamEndings && !sport.isVirtual)
  return listBySport(leagues, (league) => {
    // The order of the cells must match the head that the statistics page draws after its place
    // column.
    const rows = seasonOf(world, league).table.map(({ team, played, scored, conceded, points }) => [
      team.name,
      played,
      `${scored}:${conceded}`,
      points,
    ])
    return { rows }
  })
}

export function addMatchFeed(app: Routes): void {
  app.get(`${FEED_PATH}/match`, (c) => {
    const event = findEvent(c.var.call, c.req.query('id') ?? '')
    return event ? c.json(describeMatch(event)) : c.notFound()
  })
  // The path needs both a skin and a language to match, here and for the tables, though neither
  // changes the answer.
  app.get(`${FEED_PATH}/live/:skin/:language`, (c) => c.json(listLiveMatches(c.var.call)))
  app.get(`${FEED_PATH}/tables/:skin/:language`, (c) => c.json(listTables(c.var.call)))
}
