import type { Plugin } from 'vue'
import { type EnvironmentRecord, getEnvironmentRecord } from '@/kernel/environment/environmentRecord'
import type { RouteName } from '@/vocabulary/routes/routeNames'

function toLocation<Fields extends object>(name: RouteName, fields?: Fields) {
  return { ...fields, name }
}

declare module 'vue' {
  interface ComponentCustomProperties {
    readonly process: { readonly env: EnvironmentRecord }
    readonly $to: typeof toLocation
  }
}

/** Lets templates read the build's switches as `process.env`. */
export const EnvironmentPlugin: Plugin<[]> = (app) => {
  Object.assign(app.config.globalProperties, { process: { env: getEnvironmentRecord() } })
}

/** Offers `$to` to templates. They import the names themselves: a global would bring the whole table into the first script. */
export const RouterNamePlugin: Plugin<[]> = (app) => {
  Object.assign(app.config.globalProperties, { $to: toLocation })
}
