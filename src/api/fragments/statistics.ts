/*
 * Selects league tables, scorers and match results for the statistics views. Teams occur on
 * several schema types, and each has its own selection, because a fragment fits only the type
 * named in its `on`.
 */
import type { Fragment } from '@/api/documents/buildDocument'

export const leagueStatisticsTeamFields: Fragment = {
  name: 'LeagueStatisticsTeamFields',
  on: 'League24Team',
  select: 'id name logo sport country',
}

/**
 * Of the counts, only the `Total` ones are selected, so the answer has no split into home and
 * away.
 */
export const leagueStandingFields: Fragment = {
  name: 'LeagueStandingFields',
  on: 'LeagueStanding',
  select: `
    leagueTableId leagueTableName leagueTableRound leagueTableType seasonName seasonYear drawTotal winTotal lossTotal
    matchesTotal pointsTotal goalsTotal promotionId promotionName sortPositionTotal
    team { ...LeagueStatisticsTeamFields }
  `,
  fragments: [leagueStatisticsTeamFields],
}

/**
 * The team is written out without an `id`, so a scorer's team can be matched to another only by
 * its other fields.
 */
export const scores24ScorerFields: Fragment = {
  name: 'Scores24ScorerFields',
  on: 'Scores24Scorer',
  select: `
    matchesPlayed ranking position positionFull positionShort name value
    player { logo playerName playerShortName shirtNumber }
    team { name logo sport country }
  `,
}

/**
 * Selects the same fields as LeagueStatisticsTeamFields, but on another type, so neither can
 * replace the other.
 */
export const scores24TeamFields: Fragment = {
  name: 'Scores24TeamFields',
  on: 'MatchStatisticsTeam',
  select: 'id name logo sport country',
}

/**
 * Meant for the teams within a match; unlike the other team fragments it has `type` and no
 * `sport`.
 */
export const matchStatisticsTeamFields: Fragment = {
  name: 'MatchStatisticsTeamFields',
  on: 'MatchStatisticsEventTeam',
  select: 'id name type country logo',
}

export const matchStatisticsMatchFields: Fragment = {
  name: 'MatchStatisticsMatchFields',
  on: 'MatchStatisticsEventData',
  select: `
    id gameScore resultScore
    resultScores { type value }
    tournamentName winner status matchDate
    teams { ...MatchStatisticsTeamFields }
  `,
  fragments: [matchStatisticsTeamFields],
}

export const matchStatisticsPlayerFields: Fragment = {
  name: 'MatchStatisticsPlayerFields',
  on: 'MatchStatisticsPlayer',
  select: 'shirtNumber playerName playerShortName',
}
