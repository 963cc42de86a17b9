/*
 * Turns a snapshot of a search session into events for the analytics data layer. Every event about
 * results starts from the same common fields, derived from the session alone, then gets its own
 * label, and caller-supplied overrides are spread last so that they win. Tab clicks take a
 * separate path with fields of their own. No state is kept between calls, so the caller must have
 * its click and result flags up to date before it builds the session.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyGameType } from '@/api/enums/casino'
import { BetlineMatchPhase } from '@/sportline/data/wire/wireEnums'
import { CommonEvent, SearchEvent } from '@/vocabulary/analytics/dataLayerEvents'
import type { SearchResultItem } from './searchContent'
import { SearchTab } from './SearchTab'

export enum LobbySearchAnalytics {
  SEARCH_PROVIDERS_EGS = 'Providers | Egs',
  SEARCH_PROVIDERS_LIVE = 'Providers | Live',
  SEARCH_PROVIDERS_BOTH = 'Providers | Both',
  SEARCH_TYPE_MANUAL = 'Manual',
  SEARCH_TYPE_PREDEFINED = 'Predefined',
  SEARCH_RESULTS_CLICKED = 'Search results clicked',
  SEARCH_RESULTS_NOT_CLICKED = 'Search results not clicked',
  SEARCH_RESULTS_PROVIDED = 'Results provided',
  SEARCH_RESULTS_NOT_PROVIDED = 'Results not provided',
  SEARCH_RESULTS_AVAILABLE_IN_APP = 'Available only in the app',
}

export interface SearchSession {
  /** The result that was tapped. */
  event?: SearchResultItem
  isClicked?: boolean
  /** The text that was typed last. */
  inputPrint?: string
  /**
   * Left undefined, it counts as "Results provided".
   */
  isNoSearchResult?: boolean
  isSportlineEnabled?: boolean
  selectedTabIndex?: SearchTab
}

type Overrides = Readonly<Record<string, string | undefined>>

const MIN_CLICKED_TERM_LENGTH = 3
/** The reports expect this word where there is no value. */
const NO_VALUE = 'undefined'

/**
 * With a click on "abc" the action is "clicked". With "ab" it is "not clicked", since two
 * characters are below the minimum, yet `click_text` still carries the name of the result. An
 * empty term is reported as "Predefined".
 */
function getCommonFields({ event, isClicked, inputPrint = '', isNoSearchResult }: SearchSession) {
  return {
    event_action:
      isClicked && inputPrint.length >= MIN_CLICKED_TERM_LENGTH
        ? LobbySearchAnalytics.SEARCH_RESULTS_CLICKED
        : LobbySearchAnalytics.SEARCH_RESULTS_NOT_CLICKED,
    search_term: inputPrint || NO_VALUE,
    search_type: inputPrint ? LobbySearchAnalytics.SEARCH_TYPE_MANUAL : LobbySearchAnalytics.SEARCH_TYPE_PREDEFINED,
    status: isNoSearchResult
      ? LobbySearchAnalytics.SEARCH_RESULTS_NOT_PROVIDED
      : LobbySearchAnalytics.SEARCH_RESULTS_PROVIDED,
    click_text: isClicked && event ? event.name : NO_VALUE,
  }
}

/**
 * Any phase other than `PreGame` counts as live. Without an event or phase the label is empty,
 * which leaves the caller with "Sport | ".
 */
function getPhaseLabel(event?: SearchResultItem): string {
  if (!event?.matchPhase) return ''
  return event.matchPhase === BetlineMatchPhase.PreGame ? 'Prematch' : 'Live'
}

/** The data-layer events of a search for events, games or providers. */
export function useSearchGoogleAnalytics() {
  const { pushDL } = useAnalyticsService()

  // The tab is tested before the sportline flag, so the slots tab reports as Egs even where
  // sportline is on. On another tab with sportline off, nothing is sent.
  function sendAnalyticGameOrSportEvent(session: SearchSession, overrides?: Overrides): void {
    const send = (name: SearchEvent, label: string) =>
      pushDL(name, { ...getCommonFields(session), event_label: label, ...overrides })

    if (session.selectedTabIndex === SearchTab.SLOTS) send(SearchEvent.SEARCH_RESULTS_EGS, 'Egs | Games')
    else if (session.isSportlineEnabled)
      send(SearchEvent.SEARCH_RESULTS_SPORT, `Sport | ${getPhaseLabel(session.event)}`)
  }

  function sendAnalyticOnClickGameOrSportEvent(session: SearchSession): void {
    if (session.event?.name) sendAnalyticGameOrSportEvent(session)
  }

  // `isEgs` picks both the event name and the label, so the group's type matters only when it is
  // false. The group's name replaces the common `click_text`, and a missing or null type falls to
  // the Egs label.
  function sendAnalyticProvider(
    session: SearchSession,
    group?: { name: string; type?: LobbyGameType | null },
    overrides?: Overrides,
    isEgs = false,
  ): void {
    const groupLabel =
      group?.type === LobbyGameType.LIVE
        ? LobbySearchAnalytics.SEARCH_PROVIDERS_LIVE
        : LobbySearchAnalytics.SEARCH_PROVIDERS_EGS
    pushDL(isEgs ? SearchEvent.SEARCH_RESULTS_EGS : SearchEvent.SEARCH_RESULTS_PROVIDERS, {
      ...getCommonFields(session),
      click_text: group?.name,
      event_label: isEgs ? 'Egs | Providers' : groupLabel,
      ...overrides,
    })
  }

  function sendAnalyticOnTabClick(text?: string): void {
    if (text) pushDL(CommonEvent.ACTION_BUTTON, { event_action: 'Search tabs click', click_text: text })
  }

  return {
    sendAnalyticGameOrSportEvent,
    sendAnalyticOnClickGameOrSportEvent,
    sendAnalyticProvider,
    sendAnalyticOnTabClick,
  }
}
