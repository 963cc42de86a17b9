import type {
  GetBetlineMatchStatisticsResult,
  MatchStatisticsCard,
  MatchStatisticsItem,
} from '@/api/types/bet-line/matchStatistics'
import { getSafePercentage, safeParseInt } from '@/kernel/values/numbers'
import type { Sport } from '@/sportline/data/model/catalog'
import type { RoleInfo } from '@/sportline/data/model/matchProgress'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'

export interface PostMatchStatistics extends GetBetlineMatchStatisticsResult {
  cards: MatchStatisticsCard[]
}

export interface ConfrontationSide {
  value: string
  /** The filling of the side's bar, from 0 to 100. */
  percent: number
  total: string
}

/** One figure of a match, such as the shots, for both teams. */
export interface ConfrontationBlock extends RoleInfo<ConfrontationSide> {
  type: string | null
  name: string
}

type Text = string | null | undefined

const WHOLE_MATCH_PERIOD = /^(total|all)$/i

/** False, which says that the server has none, stays false. Cards without a side, a minute or a colour are dropped. */
export function convertBetlineToSportlinePostMatchStatistics(
  record: GetBetlineMatchStatisticsResult | false | null | undefined,
): PostMatchStatistics | false | null {
  if (!record) return record ?? null
  return { ...record, cards: record.cards?.filter((card) => card?.team && card.time && card.color) ?? [] }
}

/** What the headline needs while the provider has no record of the match. */
export function buildPostMatchStatisticsFromSportlineEvent({
  sportlineEvent,
  sport,
}: {
  sportlineEvent?: SportEvent | null
  sport?: Sport | null
}): PostMatchStatistics | null {
  if (!sportlineEvent || !sport) return null
  const score = sportlineEvent.type === SportlineType.Live ? sportlineEvent.matchProgress?.totalScore : undefined
  return {
    id: sportlineEvent.id,
    matchDate: sportlineEvent.kickoff,
    family: sport.representation.family,
    resultScore: score ? `${score.host}:${score.guest}` : null,
    teams: sportlineEvent.competitors.map(({ id, name, logo }) => ({ id, name, logo })),
    cards: [],
    substitutions: [],
    goals: [],
    scores: [],
    periods: [],
  }
}

export function parsePostMatchStatisticPeriodItem(item: MatchStatisticsItem): ConfrontationBlock | null {
  if (!item.name || !item.firstTeamValue || !item.secondTeamValue) return null
  const host = safeParseInt(item.firstTeamValue) ?? 0
  const guest = safeParseInt(item.secondTeamValue) ?? 0

  function toSide(value: number, totalText: Text, percentText: Text): ConfrontationSide {
    const total = safeParseInt(totalText) ?? host + guest
    const percent = percentText ? safeParseInt(percentText) : getSafePercentage(value, total)
    return { value: String(value), percent: Math.round(percent ?? 0), total: String(total) }
  }

  return {
    type: item.type ?? null,
    name: item.name,
    host: toSide(host, item.firstTeamTotal, item.firstTeamPercent),
    guest: toSide(guest, item.secondTeamTotal, item.secondTeamPercent),
  }
}

/** The figures of the whole match: of the period that is named so, else of the first. */
export function getConfrontationBlocks(record?: GetBetlineMatchStatisticsResult | null): ConfrontationBlock[] {
  const period = record?.periods?.find(({ type }) => WHOLE_MATCH_PERIOD.test(type ?? '')) ?? record?.periods?.[0]
  const items = period?.groups?.flatMap((group) => group.items ?? []) ?? []
  return items.flatMap((item) => parsePostMatchStatisticPeriodItem(item) ?? [])
}
