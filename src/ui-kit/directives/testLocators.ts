import { getCurrentInstance, type ComponentInternalInstance } from 'vue'

/** The name of the automation-id directive, and the local-storage key that switches the test hooks on. */
export const AUTO_ID_DIRECTIVE_NAME = 'auto-id'

/** The application-wide property that is `true` while the test hooks are on. */
export const TEST_LOCATORS_PROPERTY = '$testLocators'

export function hasTestLocators(instance: ComponentInternalInstance | null | undefined): boolean {
  return instance?.appContext.config.globalProperties[TEST_LOCATORS_PROPERTY] === true
}

/** Answers for the component being set up; false outside one. */
export function isTestLocatorsEnabled(): boolean {
  return hasTestLocators(getCurrentInstance())
}

/** Gives `testId`, which passes a test attribute's value through only while the test hooks are on. */
export function useTestId(): (id: string | undefined) => string | undefined {
  const isEnabled = isTestLocatorsEnabled()
  return (id) => (isEnabled ? id : undefined)
}
