import type { ResponsibleGamingLimitType } from '@/api/enums/customer'
import type { Customer } from '@backend/accounts/customers'

/** Keeps the customer data's summary of the limits true. */
export function markLimit({ data }: Customer, type: ResponsibleGamingLimitType, isSet: boolean): void {
  data.responsibleGamingLimits = data.responsibleGamingLimits?.map((held) =>
    held.type === type ? { type, isSet } : held,
  )
}
