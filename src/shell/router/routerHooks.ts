import type { RouteLocationNormalized } from 'vue-router'

/** What the router tells other subjects, without waiting for them. */
export interface RouterHooks {
  /** The app has been started for the first time on this phone. */
  onFirstLaunch?(): void
  /** A page was reached, or asked for again while it was shown. */
  onPageReached?(to: RouteLocationNormalized): void
}
