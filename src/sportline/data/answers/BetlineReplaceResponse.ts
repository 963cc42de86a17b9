import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import type { AnySportEventsResponse, SportEventsResponse } from '@/sportline/data/wire/envelopes'
import { type CatalogResponses, ResponseMappings } from '@/sportline/data/wire/ResponseMappings'
import { normalizeEventsChangesResponseToDefaultResponse } from './listForm'

type FreshAnswer = AnySportEventsResponse | null | undefined

/**
 * Puts the fresh events of one sport or region where its held events stood, or first if there were none. The held
 * events must be written out; the fresh ones may carry references, so the result goes through `reuseEventsResponse`.
 */
export class BetlineReplaceResponse {
  constructor(private readonly current: SportEventsResponse | null) {}

  static unknownResponseToSportEventsResponse(response: AnySportEventsResponse): SportEventsResponse {
    return Object.freeze({ ...normalizeEventsChangesResponseToDefaultResponse(response) })
  }

  /** Takes the server's family of the sport, not its url name. */
  replaceSportByResponse(fresh: FreshAnswer, sportFamily: string): SportEventsResponse | null {
    return this.replace(fresh, ({ sportResponse }) => isSportFamilyEquals(sportResponse.family, sportFamily))
  }

  replaceRegionByResponse(fresh: FreshAnswer, regionId: number): SportEventsResponse | null {
    return this.replace(fresh, ({ regionResponse }) => regionResponse.id === regionId)
  }

  private replace(fresh: FreshAnswer, isReplaced: (records: CatalogResponses) => boolean): SportEventsResponse | null {
    if (!fresh) return Object.freeze(this.current)
    const list = BetlineReplaceResponse.unknownResponseToSportEventsResponse(fresh)
    if (!this.current) return list

    const mappings = new ResponseMappings()
    const replaced = this.current.events.map((event) => isReplaced(mappings.resolve(event)))
    const kept = this.current.events.filter((_, index) => !replaced[index])
    const at = Math.max(replaced.indexOf(true), 0)
    const events = [...kept.slice(0, at), ...list.events, ...kept.slice(at)]
    return Object.freeze({ enabled: list.enabled, vtag: list.vtag, events, totalCount: events.length })
  }
}
