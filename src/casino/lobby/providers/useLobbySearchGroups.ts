/*
 * Searches the providers by name. A typed text lands in searchText at once and goes to the API
 * after a debounce; answer holds the state of that request, and the length of the text decides
 * whether list shows all providers or the found ones. Analytics rest on the same state:
 * clickedText remembers a tap, and unmounting reports a search that ended without one.
 */
import { computed, type MaybeRefOrGetter, onBeforeUnmount, ref, toValue } from 'vue'
import { LobbyGameType, LobbyType } from '@/api/enums/casino'
import type { EgsGroup } from '@/api/types/casino/games'
import { useEgsGroupsStore } from '@/casino/lobby/catalog/useEgsGroupsStore'
import { filterBlockedGroups } from '@/casino/lobby/data/groups'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { LobbySearchAnalytics, useSearchGoogleAnalytics } from '@/home/search/useSearchGoogleAnalytics'
import { useDebounce } from '@/kernel/async/useDebounce'
import { useLoad } from '@/kernel/load/useLoad'
import { useAppRoute } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

const DEBOUNCE_MS = 500
const DEFAULT_MIN_LENGTH = 3

function getLabelByKinds(groups: readonly EgsGroup[]): LobbySearchAnalytics {
  const hasLive = groups.some(({ type }) => type === LobbyGameType.LIVE)
  const hasSlots = groups.some(({ type }) => type === LobbyGameType.SLOTS)
  // Equal flags mean both kinds or neither, so an empty list gets the label for both. Only a list
  // with one kind gets that kind's label.
  if (hasLive === hasSlots) return LobbySearchAnalytics.SEARCH_PROVIDERS_BOTH
  return hasLive ? LobbySearchAnalytics.SEARCH_PROVIDERS_LIVE : LobbySearchAnalytics.SEARCH_PROVIDERS_EGS
}

/** The providers, or those of them whose name holds the typed text. */
export function useLobbySearchGroups(allGroupsUrl = '', groups?: MaybeRefOrGetter<readonly EgsGroup[]>) {
  const api = useEgsApi()
  const route = useAppRoute()
  const groupsStore = useEgsGroupsStore()
  const siteConfig = useSiteConfigStore()
  const { $t } = useI18n()
  const { sendAnalyticProvider } = useSearchGoogleAnalytics()
  const searchText = ref('')
  let clickedText: string | undefined

  // The route's name decides: the live lobby and the live providers page count as live, any other
  // route as slots. The request, the entry for all providers and the default label follow it.
  const isLive = computed(
    () => route.name === CasinoRouteName.CASINO_LIVE_GROUPS || route.name === CasinoRouteName.CASINO_LIVE_LOBBY,
  )
  const answer = useLoad((groupName: string) =>
    api.getGroups({ type: isLive.value ? LobbyType.LIVE_CASINO : LobbyType.SLOTS, groupName }),
  )
  // Without a configured minimum, "ow" leaves the full list in place and "owl" searches.
  const isActive = computed(() => searchText.value.length >= (siteConfig.searchMinCharsSize ?? DEFAULT_MIN_LENGTH))
  const isAvailableViaVpn = computed(() => !!answer.data.value?.availableViaVpn)
  const isSearchFailed = computed(() => isActive.value && answer.status.value === 'failed')

  const allGroups = computed((): EgsGroup[] => [
    {
      id: allGroupsUrl,
      url: allGroupsUrl,
      name: $t('TOVU_ALL_PROVIDERS'),
      type: isLive.value ? LobbyGameType.LIVE : LobbyGameType.SLOTS,
    },
    ...filterBlockedGroups(toValue(groups) ?? groupsStore.currentGroups),
  ])
  // Below the minimum length this returns the array of allGroups itself, not a copy. The providers
  // page compares the two by identity, so a copy here would break its status.
  const list = computed(() => (isActive.value ? filterBlockedGroups(answer.data.value?.groups) : allGroups.value))

  function getStatus(): LobbySearchAnalytics {
    // Found groups come before the VPN mark: an answer with both counts as provided. A missing
    // answer counts as not provided.
    if (searchText.value && answer.data.value?.groups.length) return LobbySearchAnalytics.SEARCH_RESULTS_PROVIDED
    return isAvailableViaVpn.value
      ? LobbySearchAnalytics.SEARCH_RESULTS_AVAILABLE_IN_APP
      : LobbySearchAnalytics.SEARCH_RESULTS_NOT_PROVIDED
  }

  function report(
    label = isLive.value ? LobbySearchAnalytics.SEARCH_PROVIDERS_LIVE : LobbySearchAnalytics.SEARCH_PROVIDERS_EGS,
  ): void {
    sendAnalyticProvider({ isClicked: clickedText !== undefined, inputPrint: searchText.value }, undefined, {
      click_text: clickedText,
      event_label: label,
      status: getStatus(),
    })
  }

  async function search(): Promise<void> {
    // The text may have become too short during the debounce, as when "owl" is cut to "ow". The
    // old answer is then dropped, so it cannot show again when the text grows.
    if (!isActive.value) return answer.reset()
    const found = await answer.load(searchText.value)
    // An empty answer with the VPN mark is reported right away. The unmount hook skips answers
    // with that mark, so the same search is not reported twice.
    if (found?.availableViaVpn && found.groups.length === 0) report()
  }
  const searchSoon = useDebounce(search, DEBOUNCE_MS)

  function onSearchInput(text: string): string {
    // A repeated text changes nothing, so it neither cancels the request on its way nor starts the
    // debounce again.
    if (text === searchText.value) return text
    searchText.value = text
    // What is on its way answers the text before.
    if (text) answer.cancel()
    else answer.reset()
    void searchSoon()
    return text
  }

  function lobbyBodyClick(text: string): void {
    // Set before the report, which reads it. Any value other than undefined counts as a tap, an
    // empty name too, and keeps the unmount hook from reporting the search as left without one.
    clickedText = text
    report()
  }

  onBeforeUnmount(() => {
    // The label comes from what the list holds and not from the route: a search that found only
    // live providers gets the live label on a slots page as well.
    if (searchText.value && !isAvailableViaVpn.value && clickedText === undefined) report(getLabelByKinds(list.value))
  })

  return {
    searchText,
    list,
    allGroups,
    isAvailableViaVpn,
    isSearchFailed,
    isSearchInProgress: computed(() => isActive.value && !answer.data.value && !isSearchFailed.value),
    isNoSearchResults: computed(() => isActive.value && !!answer.data.value && list.value.length === 0),
    retrySearch: search,
    onSearchInput,
    onSearchClear: () => void onSearchInput(''),
    lobbyBodyClick,
  }
}
