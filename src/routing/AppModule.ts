import type { AppRouter } from './AppRouter'

export interface AppModuleContext {
  router: AppRouter
}

/**
 * A feature's entry in the shell's registry. Every module is part of the first script, so it reaches its pages,
 * prefetchers and stores only through `import()`.
 */
export abstract class AppModule {
  /** A module that needs more than routes overrides this, and calls it first. */
  install({ router }: AppModuleContext): void {
    this.addRoutes(router)
  }

  /** Runs once at start, with the site configuration loaded. */
  abstract addRoutes(router: AppRouter): void
}
