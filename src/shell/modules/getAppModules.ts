import type { AppModule } from '@/routing/AppModule'
import { ErrorsModule } from '@/shell/errors/ErrorsModule'
import { LocalizationModule } from '@/shell/language/LocalizationModule'

/** The order matters: of two routes with the same path, the one that was added first takes the address. */
const MODULES: readonly (new () => AppModule)[] = [ErrorsModule, LocalizationModule]

export function getAppModules(): AppModule[] {
  return MODULES.map((Module) => new Module())
}
