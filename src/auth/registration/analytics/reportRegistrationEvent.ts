import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useCurrentFormName } from '@/auth/registration/useCurrentFormName'
import type { AuthEvent, CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

interface RegistrationEventFields {
  event_action: string
  method: string
  [field: string]: unknown
}

/** A data-layer event of the registration screens. Each names the server's form. */
export function reportRegistrationEvent(event: AuthEvent | CommonEvent, fields: RegistrationEventFields): void {
  useAnalyticsService().pushDL(event, { ...fields, reg_form_name: useCurrentFormName().value })
}
