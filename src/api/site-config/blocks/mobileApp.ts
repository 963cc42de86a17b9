import type { AppStore } from '@/api/enums/settings'
import { flag, number, text, typed } from '@/api/site-config/shape'

const apkUpdate = {
  apkStorageUrl: text,
  apkName: text,
  appVersion: text,
  apkStore: typed<AppStore>(),
  isUpdateAvailable: flag,
  isApkUpdateMandatory: flag,
}

/** The phone app: its updates, backup domains and biometric login. */
export const mobileAppCordovaShape = {
  apkCommonUpdateData: apkUpdate,
  mobileAppUpdateConfigCustomerSpecific: apkUpdate,
  /** Minutes. */
  apkUpdateCheckInterval: number,
  /** The live-update channel of the web bundle. */
  appflowConfig: {
    isEnabled: flag,
    appId: text,
    channel: text,
    updateMethod: text,
    maxVersions: number,
    minBackgroundDuration: number,
    host: text,
  },
  domainsCheckConfig: {},
  /** Biometric login is allowed. */
  isFingerprintLoginEnabled: flag,
  faceTouchIDHideOnFirstLogin: flag,
  faceTouchIDReminderCount: number,
  faceTouchIDReminderFrequency: number,
  /** A guest who starts the app on its home page is asked to log in first. */
  isFlowLoginEnabled: flag,
  isPushNotificationsEnabled: flag,
  isSnackbarToAppEnabled: flag,
  isStartScreenBonusEnabled: flag,
}

export const mobileShape = {}

export const mobileAppNativeShape = {}
