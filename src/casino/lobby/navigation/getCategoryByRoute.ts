/*
 * Finds the category that a lobby address names, for pages that know just their route. An address
 * without a category, or with one that the list lacks, gives undefined.
 */
import { LobbyGameType } from '@/api/enums/casino'
import type { EgsCategory } from '@/api/types/casino/games'
import { EgsGamesCategoryId } from '@/casino/lobby/data/EgsGamesCategoryId'
import { useI18n } from '@/stores/i18n/useI18n'
import {
  getLobbyCategoryUrlFromRoute,
  isFavoriteEgsRoute,
  type LobbyRoute,
  RecentGamesCategoryUrl,
} from './lobbyRoutes'

/** "My games" and the recent games are in no list of the server's, so they are made up here. */
export function getCategoryByRoute(
  categories: readonly EgsCategory[],
  route: Pick<LobbyRoute, 'name' | 'params'>,
): EgsCategory | undefined {
  const url = getLobbyCategoryUrlFromRoute(route)
  if (!url) return undefined
  const { $t } = useI18n()
  const own = { url, type: LobbyGameType.SLOTS, iconUrl: '', nameEn: '' }
  // Checked before the list is searched. This test also wants a lobby route name, while the one
  // for recent games compares the address alone.
  if (isFavoriteEgsRoute(route)) return { ...own, id: EgsGamesCategoryId.MY_GAMES, name: $t('TOVU_MY_GAMES') }
  if (url === RecentGamesCategoryUrl)
    return { ...own, id: EgsGamesCategoryId.HISTORY_GAMES, name: $t('TOVU_SIDEBAR_EGS_HISTORY_GAMES') }
  return categories.find((category) => category.url === url)
}
