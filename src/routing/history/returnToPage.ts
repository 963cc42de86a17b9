import type { RouteLocationRaw } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import { getHistoryState } from './historyState'

/**
 * For a page that another one has sent the customer to, when it is done. It leaves no copy of itself or of that page in
 * the history, where Back would run into it.
 */
export function returnToPage(router: AppRouter, location: RouteLocationRaw): void {
  const isRightBehind = getHistoryState()?.back === router.resolve(location).fullPath
  if (isRightBehind) router.back()
  else void router.replace(location)
}
