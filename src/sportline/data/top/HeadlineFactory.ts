import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { AbstractLineFactory, type EventResponses } from '@/sportline/data/factories/AbstractLineFactory'
import { buildList, reuseList } from '@/sportline/data/factories/buildElements'
import { collectMarketTypes } from '@/sportline/data/factories/marketTypes'
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { MarketColumn, MarketType } from '@/sportline/data/model/market'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { ParseSportEventError } from '@/sportline/data/parsing/ParseSportEventError'
import { BetlineType } from '@/sportline/data/wire/betline'

export interface HeadlineEventElement {
  sportEvent: SportEvent
  league: League
  region: Region
}

/** The top events of one sport, in the server's order whatever their leagues. */
export interface HeadlineElement {
  /** The sport's id. */
  key: string
  sport: Sport
  marketTypes: readonly MarketType[]
  marketsColumns: readonly MarketColumn[]
  sportEvents: readonly HeadlineEventElement[]
}

interface HeadlineBlock extends Pick<HeadlineElement, 'key' | 'sport' | 'marketsColumns'> {
  sportEvents: HeadlineEventElement[]
}

// An event is built anew when its league or region changes, so it is key enough.
const eventElements = new WeakMap<SportEvent, HeadlineEventElement>()

function buildHeadlineElement(block: HeadlineBlock, previous?: HeadlineElement): HeadlineElement {
  const sportEvents = reuseList(previous?.sportEvents, block.sportEvents)
  if (previous?.sport === block.sport && previous.sportEvents === sportEvents) return previous
  return { ...block, sportEvents, marketTypes: reuseUnchanged(previous?.marketTypes, collectMarketTypes(sportEvents)) }
}

/** Groups top events by sport. Outrights have no place among them: they are left out and logged. */
export class HeadlineFactory extends AbstractLineFactory<Map<number, HeadlineBlock>, readonly HeadlineElement[]> {
  protected readonly result = new Map<number, HeadlineBlock>()

  /** Whatever did not change is taken from `previous`, the list that this one replaces. */
  build(previous?: readonly HeadlineElement[]): readonly HeadlineElement[] {
    return buildList([...this.parseResponse().values()], previous, buildHeadlineElement)
  }

  protected processEventResponse(responses: EventResponses): void {
    const { eventResponse: response } = responses
    if (response.betline === BetlineType.Outright) {
      const message = 'Outright in headline is not allowed'
      throw new ParseSportEventError({ message, response, buildOptions: this.buildSportOptions })
    }

    const sportEvent = this.parseEvent(responses)
    let element = eventElements.get(sportEvent)
    if (!element) {
      element = { sportEvent, league: this.parseLeague(responses), region: this.parseRegion(responses) }
      eventElements.set(sportEvent, element)
    }
    this.processSportResponse(responses).sportEvents.push(element)
  }

  private processSportResponse(responses: EventResponses): HeadlineBlock {
    let block = this.result.get(responses.sportResponse.id)
    if (!block) {
      const { sport, marketsColumns } = this.parseSport(responses)
      block = { key: sport.id, sport, marketsColumns, sportEvents: [] }
      this.result.set(responses.sportResponse.id, block)
    }
    return block
  }
}
