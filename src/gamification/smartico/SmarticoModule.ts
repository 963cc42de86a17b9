/*
 * Starts the Smartico widget once the site config enables it, and leaves the moment to
 * `inSpareTime`. All of the module's work happens in `install`.
 */
import { whenever } from '@vueuse/core'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AppModule, type AppModuleContext } from '@/routing/AppModule'
import { importComponent } from '@/routing/lazy/importComponent'
import { inSpareTime } from '@/stores/first-content/spareTime'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * A failed import goes to `reportQuietly` as the second argument of `then`, so it is reported and
 * does not reject.
 */
const start = () =>
  importComponent(() => import('./initSmartico')).then(({ initSmartico }) => initSmartico(), reportQuietly)

/** The outside gamification widget. It has no routes, and loads nothing until the site switches it on. */
export class SmarticoModule extends AppModule {
  override install(context: AppModuleContext): void {
    super.install(context)
    const siteConfig = useSiteConfigStore()
    // `immediate` covers a setting that is already on at install, and `once` keeps later config
    // changes from starting the widget again.
    whenever(
      () => siteConfig.smarticoWidget?.isEnabled,
      () => inSpareTime(() => void start()),
      { immediate: true, once: true },
    )
  }

  addRoutes(): void {}
}
