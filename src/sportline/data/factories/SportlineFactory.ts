import type { SportElement } from '@/sportline/data/model/elements'
import { isLiveSportlineEvent } from '@/sportline/data/model/sportEvent'
import { AbstractLineFactory, type EventResponses } from './AbstractLineFactory'
import {
  buildSportElements,
  getSportEventElement,
  type LeagueBlock,
  type RegionBlock,
  type SportBlock,
} from './buildElements'

/** The blocks under one parent. Unless they are gathered, an id that comes back opens a further block. */
class Blocks<Block> {
  private readonly latestById = new Map<number, { block: Block; number: number }>()

  constructor(
    private readonly blocks: Block[],
    private readonly isGathered = false,
  ) {}

  find(id: number): Block | undefined {
    const block = this.latestById.get(id)?.block
    return this.isGathered || block === this.blocks.at(-1) ? block : undefined
  }

  open(id: number, create: (key: string) => Block): Block {
    const number = (this.latestById.get(id)?.number ?? 0) + 1
    const block = create(`${number}_${id}`)
    this.latestById.set(id, { block, number })
    this.blocks.push(block)
    return block
  }
}

interface OpenRegion extends RegionBlock {
  leagueBlocks: Blocks<LeagueBlock>
}

interface OpenSport extends SportBlock {
  regionBlocks: Blocks<OpenRegion>
}

/** Turns a list of events into the tree that the list screens draw: sports, region blocks, league blocks, events. */
export class SportlineFactory extends AbstractLineFactory<Map<number, OpenSport>, readonly SportElement[]> {
  protected readonly result = new Map<number, OpenSport>()

  /**
   * Give it the tree that this one replaces, as a computed's getter receives it: every branch that did not change is then
   * that tree's own, and so is the whole when nothing changed.
   */
  build(previous?: readonly SportElement[] | null): readonly SportElement[] {
    return buildSportElements([...this.parseResponse().values()], previous ?? undefined)
  }

  protected processEventResponse(responses: EventResponses): void {
    const { regionResponse, leagueResponse } = responses
    const sport = this.result.get(responses.sportResponse.id) ?? this.openSport(responses)
    const region = sport.regionBlocks.find(regionResponse.id) ?? this.openRegion(sport, responses)
    const league = region.leagueBlocks.find(leagueResponse.id) ?? this.openLeague(region, responses)

    const event = this.parseEvent(responses)
    const staysInList =
      !event.isOutright || (this.factoryOptions.keepLiveOutrightsInList && isLiveSportlineEvent(event))
    const list = staysInList ? league.sportEvents : league.outrightEvents
    list.push(getSportEventElement(event))
  }

  private openSport(responses: EventResponses): OpenSport {
    const { groupByRegion, groupByLeague } = this.factoryOptions
    const { sport, marketsColumns } = this.parseSport(responses)
    const regions: OpenRegion[] = []
    const block = {
      key: sport.id,
      sport,
      marketsColumns,
      regions,
      regionBlocks: new Blocks(regions, groupByRegion || groupByLeague),
    }
    this.result.set(responses.sportResponse.id, block)
    return block
  }

  private openRegion(sport: OpenSport, responses: EventResponses): OpenRegion {
    const leagues: LeagueBlock[] = []
    return sport.regionBlocks.open(responses.regionResponse.id, (key) => ({
      key,
      region: this.parseRegion(responses),
      leagues,
      leagueBlocks: new Blocks(leagues, this.factoryOptions.groupByLeague),
    }))
  }

  private openLeague(region: OpenRegion, responses: EventResponses): LeagueBlock {
    return region.leagueBlocks.open(responses.leagueResponse.id, (key) => ({
      key,
      league: this.parseLeague(responses),
      sportEvents: [],
      outrightEvents: [],
    }))
  }
}
