import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'

/** Pages that campaigns link to from outside. */
export class LandingsModule extends AppModule {
  addRoutes(_router: AppRouter): void {}
}
