import { RouteName } from './routeNames'

/** The pages that a temporary PIN session may open. */
export const PIN_FLOW_ROUTES: readonly unknown[] = [
  RouteName.PIN_CODE,
  RouteName.PIN_CODE_PROFILE,
  RouteName.RESTORE_PIN,
  RouteName.RESTORE_PIN_PROFILE,
  RouteName.PIN_RESET,
]

export function isPinFlowRouteName(name: unknown): boolean {
  return PIN_FLOW_ROUTES.includes(name)
}

/** The pages that a PIN login never leads back to. */
export const PIN_RELATED_ROUTES: readonly unknown[] = [
  RouteName.PIN_CODE,
  RouteName.RESTORE_PIN,
  RouteName.RESTORE_PIN_PROFILE,
]

export function isPinRelatedRoute(location: string | { name?: unknown }): boolean {
  return PIN_RELATED_ROUTES.includes(typeof location === 'string' ? location : location.name)
}
