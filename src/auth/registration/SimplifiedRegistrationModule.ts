/*
 * Registers the pages of the short registration as modal routes. They share one page component and
 * one top bar, and the stage passed as a prop tells them which screen to show. Access follows from
 * the stage: entry stages are for guests, the later ones for signed-in customers.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import type { ModalRouteRecord } from '@/routing/records/routeRecords'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { isEntryStage, RegistrationStage, registrationStageRouteMap } from './RegistrationStage'

/**
 * Leaves out the parts that createRegistrationRoute fills in itself, and adds the stage from which
 * it builds the props.
 */
type RegistrationRoute = Omit<ModalRouteRecord, 'component' | 'topBar' | 'props'> & { stage: RegistrationStage }

/**
 * The stage is taken out of the record and handed on as a prop. Metadata from the caller is kept,
 * except that saveRouteOnLogin is always true.
 */
export function createRegistrationRoute(router: AppRouter, { stage, meta, ...record }: RegistrationRoute): void {
  router.addModalRoute({
    ...record,
    component: () => import('./route/SimpleRegistrationRouteComponent.vue'),
    topBar: () => import('./route/SimpleRegistrationTopBarRouteComponent.vue'),
    props: { stage },
    // The guest becomes a customer in the middle of these pages.
    meta: { ...meta, saveRouteOnLogin: true },
  })
}

export class SimplifiedRegistrationModule extends AppModule {
  addRoutes(router: AppRouter): void {
    function add(stage: RegistrationStage, path: string, title?: string) {
      // ChangePhone, for instance, is an entry stage and gets ANONYMOUS, while Success gets
      // AUTHORIZED.
      const access = isEntryStage(stage) ? CustomerRouteAccessRole.ANONYMOUS : CustomerRouteAccessRole.AUTHORIZED
      createRegistrationRoute(router, { name: registrationStageRouteMap[stage], path, stage, title, access })
    }

    add(RegistrationStage.Main, '/registration', translatedTitle('TOVU_REGISTRATION_NAV_TITLE'))
    // PhoneCheckByCall maps to this same route name and has no record of its own; the route passes
    // PhoneCheck as its stage.
    add(
      RegistrationStage.PhoneCheck,
      '/registration/phone-check',
      translatedTitle('TOVU_REGISTRATION_PHONE_CHECK_NAV_TITLE'),
    )
    add(RegistrationStage.ChangePassword, '/registration/change-password')
    add(RegistrationStage.ChangePasswordSuccess, '/registration/change-password/success')
    add(RegistrationStage.ChangePhone, '/registration/change-phone')
    add(RegistrationStage.Success, '/registration/success')
  }
}
