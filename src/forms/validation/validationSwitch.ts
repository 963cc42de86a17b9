import { disableDebug, isDebugEnabled, replaceDebug } from '@/kernel/storage/debugSwitches'

/** The local-storage key with which a developer lets invalid data through to the server. */
export function getValidationControlKey(): string {
  return 'FORM_VALIDATION_DISABLED'
}

/** Forms heed it on a developer's network only. */
export function isFormValidationDisabled(): boolean {
  return isDebugEnabled(getValidationControlKey(), '1')
}

/** The page must then be reloaded. */
export function disableFormValidation(): void {
  replaceDebug(getValidationControlKey())
}

/** The page must then be reloaded. */
export function enableFormValidation(): void {
  disableDebug(getValidationControlKey())
}
