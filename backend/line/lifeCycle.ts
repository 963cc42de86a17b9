import { clamp, countBy, isEqual } from 'lodash-es'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { defineState, type World } from '@backend/core/world'
import { kickOff, reprice } from './eventChanges'
import { addDrawnMatch, drawComingMatch, drawLiveMatch, STEP_SECONDS } from './line'
import { hasStarted, isEnded, isLive, type LineEvent, rulesOf, touch } from './lineEvent'
import { moveToPlayingHours } from './playingHours'
import type { Random } from './random'
import { useLine } from './seedLine'

const TICK_MS = 2 * SECOND_MS
const REST_AFTER_GOAL_MS = 8 * SECOND_MS
/** How long the page of an ended event can still be opened. */
const ENDED_STAY_MS = 2 * MINUTE_MS
/** After a longer sleep of the machine only this much is played. */
const LONGEST_CATCH_UP_MS = 6 * 60 * MINUTE_MS
const PAST_EVENTS_KEPT = 2000
/** The usual seconds between two moves of an event's prices that the score does not explain. */
const DRIFT_SECONDS = { live: 25, coming: 600 }

type EndListener = (event: LineEvent) => void

const useEndListeners = defineState((): EndListener[] => [])
const useMotion = defineState(() => ({ isRunning: false, playedUntil: 0 }))

/** For a subject's `start`. The listener gets the event with its final score, and can ask `outcomeOf` any selection. */
export function onEventEnded(world: World, listener: EndListener): void {
  useEndListeners(world).push(listener)
}

/** Ends an event as it stands. An outright goes to its favourite unless it has a winner. */
export function endEvent(world: World, event: LineEvent, now = world.now()): void {
  if (isEnded(event)) return
  if (event.isOutright) event.winner ??= 0
  else kickOff(event, now)
  event.play.isOver = true
  event.endedAt = now
  touch(event, now)
  for (const listener of useEndListeners(world)) listener(event)
}

export function removeEvent(world: World, event: LineEvent): void {
  const { events, past } = useLine(world)
  events.delete(event.id)
  past.set(event.id, event)
  const [oldest = event.id] = past.keys()
  if (past.size > PAST_EVENTS_KEPT) past.delete(oldest)
}

/** The traders change their mind a little. */
function drift(event: LineEvent, seconds: number, random: Random): boolean {
  if (!random.chance(seconds / DRIFT_SECONDS[isLive(event) ? 'live' : 'coming'])) return false
  event.play.edge = clamp(event.play.edge + random.between(-0.03, 0.03), -0.95, 0.95)
  return true
}

function playLive(world: World, event: LineEvent, seconds: number, now: number): void {
  const { random } = useLine(world)
  const rules = rulesOf(event)
  const scoreBefore = rules.score(event.play)
  const hasNews = rules.advance(event.play, seconds, random)
  const hasRested = !!event.restsUntil && event.restsUntil <= now
  event.clockTime = now
  if (hasRested) event.restsUntil = undefined

  if (event.play.isOver) endEvent(world, event, now)
  else if (!isEqual(scoreBefore, rules.score(event.play))) {
    if (event.league.region.sport.hasGoalMarkets) event.restsUntil = now + REST_AFTER_GOAL_MS
    reprice(event, now)
  } else if (drift(event, seconds, random) || hasNews || hasRested) touch(event, now)
}

/** Each league keeps as many matches running and announced as it began with. */
function refill(world: World, now: number): void {
  const line = useLine(world)
  const open = [...line.events.values()].filter((event) => !isEnded(event) && !event.isOutright)
  const live = countBy(open.filter(hasStarted), 'league.id')
  const coming = countBy(
    open.filter((event) => !hasStarted(event) && !event.isFixture),
    'league.id',
  )
  for (const league of line.leagues) {
    if ((live[league.id] ?? 0) < league.live) addDrawnMatch(line, now, drawLiveMatch(line, league, 0))
    if ((coming[league.id] ?? 0) >= league.coming) continue
    const event = addDrawnMatch(line, now, drawComingMatch(line, league, line.random.next()))
    if (isLineRunning(world)) moveToPlayingHours(event)
  }
}

function step(world: World, seconds: number, now: number): void {
  const { events, random } = useLine(world)
  for (const event of events.values()) {
    if (event.endedAt !== undefined) {
      if (now - event.endedAt >= ENDED_STAY_MS) removeEvent(world, event)
    } else if (hasStarted(event)) playLive(world, event, seconds, now)
    else if (event.isOutright) continue
    else if (event.kickoff <= now) kickOff(event, now)
    else if (drift(event, seconds, random)) touch(event, now)
  }
}

/** Plays the stretch of time that ends now. */
export function playLast(world: World, milliseconds: number): void {
  const end = world.now()
  let refilledAt = end - milliseconds
  for (let now = refilledAt; now < end;) {
    const length = Math.min(STEP_SECONDS * SECOND_MS, end - now)
    now += length
    step(world, length / SECOND_MS, now)
    if (now < end && now - refilledAt < MINUTE_MS) continue
    refill(world, now)
    refilledAt = now
  }
  useMotion(world).playedUntil = end
}

export const isLineRunning = (world: World) => useMotion(world).isRunning

/** Matches are played by themselves from now on, and begin when people play. Until then a test finds each at its time. */
export function runLine(world: World): void {
  const motion = useMotion(world)
  motion.playedUntil = world.now()
  if (motion.isRunning) return
  motion.isRunning = true
  for (const event of useLine(world).events.values()) if (!hasStarted(event)) moveToPlayingHours(event)
  world.every(TICK_MS, () => playLast(world, Math.min(world.now() - motion.playedUntil, LONGEST_CATCH_UP_MS)))
}
