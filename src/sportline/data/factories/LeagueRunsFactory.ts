import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { AbstractLineFactory, type EventResponses } from './AbstractLineFactory'

/** Neighbouring events of one league. */
export interface LeagueRun {
  sport: Sport
  region: Region
  league: League
  events: SportEvent[]
}

/** An answer's model records in its own order, for readers that have no use for a tree and its sums. */
export class LeagueRunsFactory extends AbstractLineFactory<LeagueRun[], readonly LeagueRun[]> {
  protected readonly result: LeagueRun[] = []
  private current?: { leagueId: number; run: LeagueRun }

  build(): readonly LeagueRun[] {
    return this.parseResponse()
  }

  protected processEventResponse(responses: EventResponses): void {
    const leagueId = responses.leagueResponse.id
    if (this.current?.leagueId !== leagueId) {
      const { sport } = this.parseSport(responses)
      const run = { sport, region: this.parseRegion(responses), league: this.parseLeague(responses), events: [] }
      this.current = { leagueId, run }
      this.result.push(run)
    }
    this.current.run.events.push(this.parseEvent(responses))
  }
}
