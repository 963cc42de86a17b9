/*
 * Adds the visitor's two actions to a shared showcase: starting to play, which leads home, and
 * closing, which goes back. `countWord` is taken out for the reports and then handed on with the
 * rest of the view.
 */
import { reportAction, reportCallToAction } from '@/gamification/achievements/store/achievementAnalytics'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useShowcase } from './useShowcase'

const PRIVATE_NOTICE = 'Privacy settings notification'

export function useAchievementsPublicProfileRoutePage() {
  const router = useAppRouter()
  const { countWord, ...view } = useShowcase()

  function handleStart(isOnPrivateNotice: boolean): void {
    const action = countWord.value === 'all' ? 'Shared all achievements click' : 'Shared one achievement click'
    if (isOnPrivateNotice) reportCallToAction(action, PRIVATE_NOTICE, { click_text: 'Go to games' })
    else reportCallToAction(action, 'Share container', { click_text: 'Start playing' })
    void router.push({ name: RouteName.HOME })
  }

  function handleClose(): void {
    reportAction('Shared achievement click', PRIVATE_NOTICE, { click_text: 'Close' })
    router.back()
  }

  // `hideButton` is read once, at setup. It counts by presence: any text that is not empty will
  // do, even `0`.
  return { ...view, countWord, isHideButton: !!useAppRoute().query.hideButton, handleStart, handleClose }
}
