export enum MarketKind {
  /** With a draw in the sports that have one. */
  Result = 1,
  Total,
  NextGoal,
  DoubleChance,
  BothToScore,
  DrawNoBet,
  Handicap,
  HomeTotal,
  AwayTotal,
  OddEven,
  CorrectScore,
  ResultAndTotal,
  ResultAndBothToScore,
  NumberedGoal,
  ShootOut,
  Outright,
}

/** What tells one market of an event from another. */
export interface MarketKey {
  kind: MarketKind
  /** From 1; 0 is the whole match. */
  period: number
  /** A total or a handicap, always a half; or the number of a goal; else 0. */
  line: number
}

const LINE_OFFSET = 500

export function marketTypeIdOf(kind: MarketKind, period = 0): number {
  return period * 100 + kind
}

/** An id spells out its market, so a bet can be settled long after the market has left the line. */
export function marketIdOf(eventId: number, { kind, period, line }: MarketKey): number {
  return (eventId * 1000 + marketTypeIdOf(kind, period)) * 1000 + Math.floor(line) + LINE_OFFSET
}

export function runnerIdOf(marketId: number, index: number): number {
  return marketId * 100 + index
}

export function readMarketId(marketId: number) {
  const typeId = Math.floor(marketId / 1000) % 1000
  return { kind: typeId % 100, period: Math.floor(typeId / 100), wholeLine: (marketId % 1000) - LINE_OFFSET }
}

export const runnerIndexOf = (runnerId: number) => runnerId % 100
