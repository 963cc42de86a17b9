/*
 * Builds and sends the records for filters, market sorting and lists that a filter has left empty.
 * Each builder only maps the facts it is given to the field names of the record, so it can be
 * called without sending anything. Its sender is made by the shared factory, which passes the same
 * facts to the builder and pushes the result at once. Nothing is looked up in a cache here, so the
 * caller must supply the texts ready for the report.
 */
import {
  favoriteRegionsFilterAppliedMetricEvent,
  filterNoResultsClickMetricEvent,
  filterNoResultsViewMetricEvent,
  marketSortingAppliedMetricEvent,
  sportlineFilterAppliedMetricEvent,
} from '@/vocabulary/analytics/sportlinePageMetricEvents'
import { type GTMRecord } from './gtmFields'
import { type Facts, sending } from './filterEvents'

export function createSportlineFilterAppliedGTMEvent(facts: Facts<'tournamentSportline'>): GTMRecord {
  // Facts are optional, so a missing one leaves its key in the record with the value undefined;
  // the record is still sent.
  return {
    event: sportlineFilterAppliedMetricEvent,
    event_action: 'Sportline filter applied',
    event_label: 'Sportline',
    tournament_sportline: facts.tournamentSportline,
  }
}

export const sendSportlineFilterApplied = sending(createSportlineFilterAppliedGTMEvent)

export function createFavoriteRegionsFilterAppliedGTMEvent(facts: Facts<'clickText' | 'scheduled'>): GTMRecord {
  // The clicked text goes out as given, while the action and label are fixed for the regions list.
  return {
    event: favoriteRegionsFilterAppliedMetricEvent,
    click_text: facts.clickText,
    event_action: 'Sport favorite regions filter applied',
    event_label: 'Regions list',
    scheduled: facts.scheduled,
  }
}

export const sendFavoriteRegionsFilterApplied = sending(createFavoriteRegionsFilterAppliedGTMEvent)

export function createMarketSortingAppliedGTMEvent(
  facts: Facts<'scheduled' | 'tournamentSportline' | 'tournamentMarket'>,
): GTMRecord {
  // Takes the sport and the market as separate facts, and neither is derived from the other.
  return {
    event: marketSortingAppliedMetricEvent,
    event_action: 'Sport market sorting applied',
    event_label: 'Markets dropdown',
    scheduled: facts.scheduled,
    tournament_sportline: facts.tournamentSportline,
    tournament_market: facts.tournamentMarket,
  }
}

export const sendMarketSortingApplied = sending(createMarketSortingAppliedGTMEvent)

export function createFilterNoResultsViewGTMEvent(facts: Facts<'scheduled' | 'tournamentSportline'>): GTMRecord {
  // Carries no event_label, unlike the records of applied filters above.
  return {
    event: filterNoResultsViewMetricEvent,
    event_action: 'Sport filter no results view',
    scheduled: facts.scheduled,
    tournament_sportline: facts.tournamentSportline,
  }
}

export const sendFilterNoResultsView = sending(createFilterNoResultsViewGTMEvent)

export function createFilterNoResultsClickGTMEvent(
  facts: Facts<'clickText' | 'scheduled' | 'tournamentSportline'>,
): GTMRecord {
  // Differs from the view record in its event name, its action and the text that was clicked.
  return {
    event: filterNoResultsClickMetricEvent,
    click_text: facts.clickText,
    event_action: 'Sport filter no results click',
    scheduled: facts.scheduled,
    tournament_sportline: facts.tournamentSportline,
  }
}

export const sendFilterNoResultsClick = sending(createFilterNoResultsClickGTMEvent)
