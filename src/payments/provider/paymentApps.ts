/*
 * Asks the launcher plugin whether other apps are installed and keeps the answers for the views.
 * `isAppInstalled` turns the plugin's two callbacks into a promise, `useIsAppInstalled` stores
 * each result in a reactive map, and `usePaymentThirdPartyApps` uses both to find the app that a
 * payment system still needs.
 */
import { computed, reactive } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { getPlugin } from '@/platform/shellPlugins'

/** Android's own values. */
export enum AndroidIntentFlags {
  FLAG_ACTIVITY_NEW_TASK = 0x10000000,
  FLAG_ACTIVITY_REORDER_TO_FRONT = 0x20000,
}

/**
 * 0x10000000 | 0x20000 makes 268566528; the two share no bit, so neither hides the other.
 */
export const defaultLaunchFlags =
  AndroidIntentFlags.FLAG_ACTIVITY_NEW_TASK | AndroidIntentFlags.FLAG_ACTIVITY_REORDER_TO_FRONT

/** The payment systems that work only with their app, and its Android package. */
export const requiredAppPackageIdByPaymentSystemId: ReadonlyMap<string, string> = new Map([
  ['depbbpaybybitpay', 'com.bybit.app'],
])

export function getNativePluginAppLauncher() {
  return getPlugin('appLauncher')
}

/** Rejects only when the launcher cannot be asked. */
export function isAppInstalled(packageName: string): Promise<boolean> {
  return new Promise((resolve) => {
    getNativePluginAppLauncher().canLaunch(
      { packageName },
      () => {
        logger.info(`[AppLauncher]: application '${packageName}' installed on device`)
        resolve(true)
      },
      (error) => {
        // An error from `canLaunch` counts as "not installed", so callers get an answer and need
        // no catch for it.
        logger.error(`[AppLauncher]: canLaunch '${packageName}' failed with error`, error)
        resolve(false)
      },
    )
  })
}

export function useIsAppInstalled() {
  // The map is reactive so that a computed made before the check changes when the check is done.
  const installed = reactive(new Map<string, boolean>())

  async function checkIfAppInstalled(packageId: string): Promise<boolean> {
    const isInstalled = await isAppInstalled(packageId)
    installed.set(packageId, isInstalled)
    return isInstalled
  }

  return {
    /** False until the package has been checked. */
    isAppInstalledOnDevice: (packageId: string) => computed(() => installed.get(packageId) ?? false),
    checkIfAppInstalled,
    // The checks run side by side, and `void` drops their results: callers read them through
    // `isAppInstalledOnDevice`.
    checkIfAppsInstalled: async (ids: readonly string[]) => void (await Promise.all(ids.map(checkIfAppInstalled))),
  }
}

export function usePaymentThirdPartyApps() {
  const { checkIfAppInstalled, ...apps } = useIsAppInstalled()

  /** The package that the system needs and the phone lacks. */
  async function getRequiredThirdPartyAppPackageId(paymentSystemId: string): Promise<string | null> {
    // A system with no entry gives null without asking the launcher.
    const packageId = requiredAppPackageIdByPaymentSystemId.get(paymentSystemId)
    return packageId && !(await checkIfAppInstalled(packageId)) ? packageId : null
  }

  return { ...apps, getRequiredThirdPartyAppPackageId }
}
