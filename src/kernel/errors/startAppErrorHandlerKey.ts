import type { InjectionKey } from 'vue'

/** Puts the error screen that suits the error in the place of the running application. Only a reload brings it back. */
export const startAppErrorHandlerKey: InjectionKey<(error: unknown) => Promise<void>> = Symbol('startAppErrorHandler')
