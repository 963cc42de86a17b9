import { useClock, type World } from '@backend/core/world'
import { useRootSettings } from '@backend/system/rootSettings'
import { listEvents } from './answers/eventFilters'
import { forgetVersionTags } from './answers/versionTags'
import { kickOff, reprice, setPrice } from './eventChanges'
import { type SelectionIds } from './fixtures'
import { endEvent, playLast, removeEvent, runLine } from './lifeCycle'
import { isEnded, type LineEvent, rulesOf, touch } from './lineEvent'
import type { Score } from './play/outlook'
import { movePrices, setLiveCount } from './resizing'
import { findEvent, findSelection } from './selections'

function eventOf(world: World, id: number): LineEvent {
  const event = findEvent(world, id)
  if (!event) throw new Error(`The line has no event ${id}`)
  return event
}

function change(world: World, id: number, apply: (event: LineEvent) => unknown): void {
  const event = eventOf(world, id)
  apply(event)
  touch(event, world.now())
}

/** Starts the match if it has not started, and ends it if the change decides it. */
function changeScore(world: World, id: number, apply: (event: LineEvent) => void): void {
  const event = eventOf(world, id)
  if (isEnded(event)) throw new Error(`"${event.name}" has ended`)
  kickOff(event, world.now())
  apply(event)
  reprice(event, world.now())
  if (event.play.isOver) endEvent(world, event)
}

function suspendId(world: World, eventId: number, id: number, isSuspended: boolean): void {
  change(world, eventId, ({ suspendedIds }) => (isSuspended ? suspendedIds.add(id) : suspendedIds.delete(id)))
}

function setScore(world: World, id: number, score: Score): void {
  changeScore(world, id, (event) => rulesOf(event).setScore(event.play, score))
}

export const lineControls = {
  /** The line stands still until this is called. */
  runLine,
  /** Moves the server's clock and plays the matches through that time. */
  playLine(world: World, milliseconds: number) {
    useClock(world).shift += milliseconds
    playLast(world, milliseconds)
  },

  /** The live list gets exactly so many events. */
  setLineSize: setLiveCount,
  /** Moves one price in that share of the live events, and answers their ids. */
  movePrices: (world: World, share: number = 0.05) => movePrices(world, share),
  /** In the order of the league's page. */
  eventsOfLeague: (world: World, leagueId: number) =>
    listEvents(world, (event) => event.league.id === leagueId && !isEnded(event)).map(({ id, name }) => ({ id, name })),

  priceOf: (world: World, selection: SelectionIds) => findSelection(world, selection)?.runner.price,
  /** Holds until the score changes. */
  setPrice: (world: World, selection: SelectionIds, price: number) =>
    setPrice(eventOf(world, selection.event), selection, price, world.now()),
  suspendRunner: (world: World, { event, runner }: SelectionIds, isSuspended: boolean = true) =>
    suspendId(world, event, runner, isSuspended),
  suspendMarket: (world: World, { event, market }: SelectionIds, isSuspended: boolean = true) =>
    suspendId(world, event, market, isSuspended),
  suspendEvent: (world: World, id: number, isSuspended: boolean = true) =>
    change(world, id, (event) => (event.isSuspended = isSuspended)),

  /** Goals or points; sets in the sports that have them. */
  setScore,
  /** In the sports of sets, a game or a point of the current set. */
  scoreGoal: (world: World, id: number, side: 'home' | 'away' = 'home') =>
    changeScore(world, id, (event) => rulesOf(event).award(event.play, side === 'home' ? 0 : 1)),
  /** The event leaves the lists and its bets are settled. Its page shows it as finished. */
  endEvent(world: World, id: number, score?: Score) {
    if (score) setScore(world, id, score)
    endEvent(world, eventOf(world, id))
  },
  /** Its page is answered with "MISSING". */
  removeEvent: (world: World, id: number) => removeEvent(world, eventOf(world, id)),
  /** One name for an outright, two for a match. The name in its address follows. */
  renameEvent: (world: World, id: number, ...names: string[]) =>
    change(world, id, (event) => {
      event.name = names.join(' - ')
      if (!event.isOutright)
        event.teams = event.teams.map((team, side) => ({ ...team, name: names[side] ?? team.name }))
    }),
  corruptEvent: (world: World, id: number, isCorrupt: boolean = true) =>
    change(world, id, (event) => (event.isCorrupt = isCorrupt)),
  setTracker: (world: World, id: number, tracker: LineEvent['tracker']) =>
    change(world, id, (event) => (event.tracker = tracker)),
  /** Without a kind the event loses its stream. */
  setStream: (world: World, id: number, stream?: LineEvent['stream']) => void (eventOf(world, id).stream = stream),

  /** Requests with the old change tag are refused from now on. Answers the new one. */
  changeCatalogTag(world: World) {
    const settings = useRootSettings(world)
    const [, base, number = '0'] = /^(.*?)(?:\.(\d+))?$/.exec(settings.ctag) ?? []
    return (settings.ctag = `${base}.${Number(number) + 1}`)
  },
  /** The next request for changes is told to load the whole list. */
  forgetVersionTags,
}
