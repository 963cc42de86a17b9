/*
 * Describes the debug tab's switches as data, each with a way to read its state and a way to
 * change it. No state is held here: read asks the underlying module at each call, so a change made
 * elsewhere is seen. write applies the change and only reports whether a reload is needed;
 * reloading is left to the caller.
 */
import {
  disableFormValidation,
  enableFormValidation,
  isFormValidationDisabled,
} from '@/forms/validation/validationSwitch'
import { DEBUG_KEY, disableDebug, enableDebug, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import {
  disableAutomationPlugin,
  enableAutomationPlugin,
  isAutomationPluginEnabled,
} from '@/ui-kit/directives/automationSwitch'

export interface DebugSwitch {
  /**
   * The tests find the boxes by this id.
   */
  id: string
  name: string
  label: string
  read: () => boolean
  /** Tells whether the page must be reloaded for it. */
  write: (isOn: boolean) => boolean
}

/**
 * Makes a switch that is simply on or off under its key and needs a reload after each change.
 * Where the key names something disabled, on means that the thing is off, so the label has to say
 * so.
 */
function storedSwitch(key: DEBUG_KEY, id: string, name: string, label: string): DebugSwitch {
  return {
    id,
    name,
    label,
    read: () => isDebugEnabled(key),
    write(isOn) {
      // The result is not awaited, since write must give its answer at once.
      if (isOn) void enableDebug(key)
      else disableDebug(key)
      return true
    },
  }
}

/** They hold on any network, once they are set. */
export const DEBUG_SWITCHES: readonly DebugSwitch[] = [
  storedSwitch(DEBUG_KEY.GENERAL, 'debug-toggler', 'debugEnabler', 'Debug enabled'),
  {
    id: 'debug-console-toggler',
    name: 'debugConsoleEnabler',
    label: 'Debug console enabled',
    // Any other text names some of the loggers.
    read: () => isDebugEnabled(DEBUG_KEY.CONSOLE, '*'),
    write(isOn) {
      // Replaces a stored list of loggers: with "i18n" stored the switch reads as off, and turning
      // it on leaves "*". Turning it off drops the setting, not just the "*".
      if (isOn) void enableDebug(DEBUG_KEY.CONSOLE, '*')
      else disableDebug(DEBUG_KEY.CONSOLE)
      return false
    },
  },
  storedSwitch(
    DEBUG_KEY.ERROR_CONSOLE_DISABLED,
    'error-console-toggler',
    'errorConsoleDisabler',
    'Error console disabled',
  ),
  storedSwitch(
    DEBUG_KEY.ADVANCED_HTTP_REQUESTS_DISABLED,
    'advanced-http-requests-toggler',
    'advancedHttpRequestsToggler',
    'Advanced HTTP requests disabled',
  ),
  storedSwitch(DEBUG_KEY.I18N, 'i18n-toggler', 'i18nToggler', 'I18n debug enabled'),
  {
    id: 'automation-plugin-toggler',
    name: 'automationPluginState',
    label: 'Enable autotest locators (data-auto-id, data-test-*)',
    read: isAutomationPluginEnabled,
    // The answer comes from the functions themselves, so no reload is asked for when the locators
    // were already in the wanted state.
    write: (isOn) => (isOn ? enableAutomationPlugin() : disableAutomationPlugin()),
  },
  storedSwitch(
    DEBUG_KEY.APK_UPDATE_EMULATED_DOWNLOAD_FAIL,
    'apk-update-emulated-download-fail-toggler',
    'apkUpdateEmulatedDownloadFailToggler',
    'Enable emulation of APK update download fail',
  ),
  storedSwitch(
    DEBUG_KEY.APK_UPDATE_EMULATED_DOWNLOAD_FAIL_ENOSPC,
    'apk-update-emulated-download-enospc-fail-toggler',
    'apkUpdateEmulatedDownloadEnospcFailToggler',
    'Enable emulation of APK update download ENOSPC fail',
  ),
  storedSwitch(
    DEBUG_KEY.APK_UPDATE_EMULATED_INSTALL_FAIL,
    'apk-update-emulated-install-fail-toggler',
    'apkUpdateEmulatedInstallFailToggler',
    'Enable emulation of APK update install fail',
  ),
]

/** Holds on a developer's network only. */
export const VALIDATION_SWITCH: DebugSwitch = {
  id: 'validation-toggler',
  name: 'validationToggler',
  label: 'Validation disabled',
  read: isFormValidationDisabled,
  // Kept out of DEBUG_SWITCHES, because the condition under which it holds is different.
  write(isOn) {
    if (isOn) disableFormValidation()
    else enableFormValidation()
    return true
  },
}
