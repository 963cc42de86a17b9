import type { Plugin } from 'vue'
import { type EnvironmentRecord, getEnvironmentRecord } from '@/kernel/environment/environmentRecord'
import { RouteName } from '@/vocabulary/routes/routeNames'

function toLocation<Fields extends object>(name: RouteName, fields?: Fields) {
  return { ...fields, name }
}

declare module 'vue' {
  interface ComponentCustomProperties {
    readonly process: { readonly env: EnvironmentRecord }
    readonly $routeName: typeof RouteName
    readonly $to: typeof toLocation
  }
}

/** Lets templates read the build's switches as `process.env`. */
export const EnvironmentPlugin: Plugin<[]> = (app) => {
  Object.assign(app.config.globalProperties, { process: { env: getEnvironmentRecord() } })
}

/** Offers `$routeName` and `$to` to templates. */
export const RouterNamePlugin: Plugin<[]> = (app) => {
  Object.assign(app.config.globalProperties, { $routeName: RouteName, $to: toLocation })
}
