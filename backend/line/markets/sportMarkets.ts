/*
 * Describes to the client how a sport's markets are laid out, as columns in lists and as tabs on
 * event pages. Both depend on the sport alone, not on what an event offers now.
 */
import { range } from 'lodash-es'
import type {
  CoreSportMarketColumnResponse,
  CoreSportMarketGroupResponse,
} from '@/sportline/data/wire/catalogResponses'
import type { Sport } from '@backend/line/catalog/sports'
import { MarketKind as Kind, marketTypeIdOf } from './marketIds'

/**
 * The same kinds that offersOfPeriod can give for a period above 0. A kind added there for single
 * periods has to be added here too, or the periods tab will lack it.
 */
const PERIOD_KINDS = [
  Kind.Result,
  Kind.Total,
  Kind.DoubleChance,
  Kind.BothToScore,
  Kind.DrawNoBet,
  Kind.Handicap,
  Kind.OddEven,
]

/** What the odds columns of a sport's lists can show. */
export function marketColumnsOf({ rules }: Sport): CoreSportMarketColumnResponse[] {
  return [
    { name: rules.hasDraw ? 'Result' : 'Winner', id: Kind.Result, altMarketTypeIds: [Kind.ShootOut], weight: 3 },
    { name: 'Total', id: Kind.Total, altMarketTypeIds: [], weight: 2 },
    { name: 'Handicap', id: Kind.Handicap, altMarketTypeIds: [], weight: 1 },
  ]
}

/** The tabs of a sport's event pages. The client hides those for which an event has no market. */
export function marketGroupsOf({ id, rules, periodsTab }: Sport): CoreSportMarketGroupResponse[] {
  // Goes period by period: two halves with Total and Handicap give both for the first half, then
  // both for the second. range leaves out its end, hence the + 1.
  const inPeriods = (kinds: Kind[]) =>
    range(1, rules.periodCount + 1).flatMap((period) => kinds.map((kind) => marketTypeIdOf(kind, period)))
  const main = [
    Kind.Result,
    Kind.Total,
    Kind.NextGoal,
    Kind.DoubleChance,
    Kind.BothToScore,
    Kind.DrawNoBet,
    Kind.CorrectScore,
  ]
  // A tab's id comes from its position, so sport 3 gets 300 to 305, and reordering the tabs
  // changes their ids.
  return [
    { name: 'Main', marketTypeIds: [...main, Kind.ShootOut, Kind.Outright] },
    { name: 'Bet builder', marketTypeIds: [Kind.ResultAndTotal, Kind.ResultAndBothToScore], style: { type: 'PROMO' } },
    {
      name: 'Totals',
      marketTypeIds: [Kind.Total, Kind.HomeTotal, Kind.AwayTotal, Kind.OddEven, ...inPeriods([Kind.Total])],
    },
    { name: 'Handicaps', marketTypeIds: [Kind.Handicap, ...inPeriods([Kind.Handicap])] },
    { name: periodsTab, marketTypeIds: inPeriods(PERIOD_KINDS) },
    { name: 'Goal', marketTypeIds: [Kind.NumberedGoal], specifier: { specifier: 'goalnr' } },
  ].map((group, index) => ({ id: id * 100 + index, ...group }))
}
