import { AppError } from '@/kernel/errors/app/AppError'
import { getQueryParams } from './environment'
import { setEnvironmentRecord, unTypeEnv } from './environmentRecord'
import { getDefinedEnvironment } from './getDefinedEnvironment'

/** Only the router gives an entry a state, so an address that has one was reached by a link and then loaded again. */
const isStartAddress = () => history.state === null

/** Publishes the build's switches, read-only, and the prerender switch of the start address. */
export function installEnvironmentPlugin(): void {
  const defined = getDefinedEnvironment()
  const record = unTypeEnv({ ...defined })
  if (getQueryParams().pr === '1' && isStartAddress()) record.UI_APP_PRERENDER = '1'

  function mayChange(name: string | symbol): boolean {
    if (!Object.hasOwn(defined, name)) return true
    console.error(new AppError({ message: `The environment plugin cannot change ${String(name)}` }))
    return false
  }

  setEnvironmentRecord(
    new Proxy(record, {
      set: (target, name, value) => mayChange(name) && Reflect.set(target, name, value),
      deleteProperty: (target, name) => mayChange(name) && Reflect.deleteProperty(target, name),
    }),
  )
}
