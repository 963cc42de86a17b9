import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class OtpVerificationModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router.addProfileRoute({
      name: RouteName.OTP_VERIFICATION,
      path: '/otp-verification',
      component: () => import('./OtpVerificationRouteComponent.vue'),
      topBar: () => import('./OtpVerificationTopBarRouteComponent.vue'),
      prefetch: () => import('./OtpVerificationRouteComponentPrefetch'),
    })
  }
}
