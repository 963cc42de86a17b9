import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { resolveApi2Url } from '@/api/http/apiUrls'
import { getBaseHeaders } from '@/api/http/headers'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { removeQueryParameters } from '@/kernel/url/urlPaths'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { useTheme } from '@/stores/theme/useTheme'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The page lies beside the application, not on the API's origin. It reads its `url` as it stands, so nothing is encoded. */
const getExitPageUrl = (path: string) => `${window.location.origin}/egs-exit.html?url=${removeQueryParameters(path)}`

/** The addresses by which a game leads back into the application. */
export function useEgsGameExitUrls({
  backToLobbyLocation,
}: {
  backToLobbyLocation: MaybeRefOrGetter<RouteLocationRaw>
}) {
  const router = useAppRouter()
  const bankingLocation = { name: RouteName.DEPOSITS }
  const closeUrl = computed(() => router.resolveLocation(toValue(backToLobbyLocation)).fullPath)

  const getExitHref = () => router.getPrevHistoryUrl() || closeUrl.value
  const getBankingHref = () => router.resolveLocation(bankingLocation).fullPath
  const getBankingUrl = () => getExitPageUrl(getBankingHref())

  /** A path on the API's origin. A window cannot send headers, so they travel in the query. */
  function getNewWindowUrl(gameId: string, isDemo: boolean): string {
    const headers = getBaseHeaders({
      'X-APP-LANGUAGE': useI18nLocale().locale.value,
      'X-APP-THEME': useTheme().theme.value.toLowerCase(),
    })
    const query = [
      `isDemo=${isDemo}`,
      ...Object.entries(headers).map(([name, value]) => `${name.toLowerCase()}=${value}`),
      `exitUrl=${getNativeAppConfig().newWindowExitUrl}`,
      `bankingUrl=${getBankingUrl()}`,
    ]
    return `${resolveApi2Url()}/externalgames/start/${gameId}?${query.join('&')}`
  }

  return {
    bankingLocation,
    closeUrl,
    getExitHref,
    getBankingHref,
    getExitUrl: () => getExitPageUrl(getExitHref()),
    getBankingUrl,
    getNewWindowUrl,
  }
}
