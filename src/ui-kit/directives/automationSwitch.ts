import type { App } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { AUTO_ID_DIRECTIVE_NAME, TEST_LOCATORS_PROPERTY } from './testLocators'

/** Whether the next start writes the test hooks into the page. Any text in the entry counts as on. */
export function isAutomationPluginEnabled(): boolean {
  return Boolean(useLocalStorageManager().getItem(AUTO_ID_DIRECTIVE_NAME))
}

/** Gives true when it changed the switch; the page must then be reloaded. */
export function enableAutomationPlugin(): boolean {
  if (isAutomationPluginEnabled()) return false
  useLocalStorageManager().setItem(AUTO_ID_DIRECTIVE_NAME, '1')
  return true
}

/** Gives true when it changed the switch; the page must then be reloaded. */
export function disableAutomationPlugin(): boolean {
  if (!isAutomationPluginEnabled()) return false
  useLocalStorageManager().removeItem(AUTO_ID_DIRECTIVE_NAME)
  return true
}

/** Leaves "1" in the entry of a switch that is on. */
export function normalizeAutomationSwitch(): void {
  if (disableAutomationPlugin()) enableAutomationPlugin()
}

export function configureTestLocators(app: App): void {
  app.config.globalProperties[TEST_LOCATORS_PROPERTY] = isAutomationPluginEnabled()
}
