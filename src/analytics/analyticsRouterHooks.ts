import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { push } from './service/goals'
import { sendNavigationTouchpoint } from './touchpoints/visitTouchpoints'

/** What start-up hands to the router, so that its moments reach the feeds. */
export const analyticsRouterHooks = {
  onFirstLaunch(): void {
    push(YandexEvent.Z_OPEN_NATIVE_FIRST_TIME, { openCordovaAppFirstTime: getNativeAppConfig().apkVersion })
  },
  onPageReached: sendNavigationTouchpoint,
}
