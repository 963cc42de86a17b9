/** Who may open a page, given as the route's meta `access`. A route without one is open to all. */
export enum CustomerRouteAccessRole {
  AUTHORIZED = 'authorized',
  ANONYMOUS = 'anonymous',
  FORBIDDEN = 'forbidden',
}

export function isCustomerRouteAccessRole(value: unknown): value is CustomerRouteAccessRole {
  return Object.values<unknown>(CustomerRouteAccessRole).includes(value)
}
