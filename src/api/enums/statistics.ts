/**
 * Fixed values for match statistics, where member names and values can differ: Host is 'HOME', and
 * COMPLETED is the string '100', so a strict comparison with the number 100 fails.
 */
export enum BetlineStatisticScoresType {
  HalfTime = 'HT',
  FullTime = 'FT',
  OverTime = 'OT',
  StopTime = 'ST',
  AfterPenalty = 'AP',
  Sets = 'Sets',
  Winner = 'Winner',
}

export enum BetlineStatisticMatchStatus {
  MOVED = '60',
  COMPLETED = '100',
  COMPLETED_ON_PENALTY = '120',
}

export enum BetlineStatisticWinnerType {
  Host = 'HOME',
  Guest = 'AWAY',
  Draw = 'DRAW',
}

export enum BetlineStatisticCardType {
  Yellow = 'Yellow',
  Red = 'Red',
  SecondYellow = 'Yellow/red',
}

export enum GoalType {
  OWN_GOAL = 'own_goal',
}

export enum TeamsConfrontationStatisticType {
  BallPossession = 'ball_possession',
}
