import { AppStore } from '@/api/enums/settings'
import { debounce } from '@/kernel/async/debounce'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isRecord } from '@/kernel/guards/guards'
import { DEBUG_KEY, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { isSecureUrl } from '@/native/backup-domains/domainRecords'
import { getPlugin } from '@/platform/shellPlugins'
import {
  ApkPlayStoreUpdateError,
  ApkUpdateDownloadError,
  ApkUpdateDownloadErrorEnospc,
  ApkUpdateInstallError,
} from './apkUpdateErrors'
import { type ApkData, cancelApkUpdate, setFailedApkUpdateFlag } from './apkUpdateRules'
import { openPlayStore } from './openPlayStore'

type OnProgress = (percent: number) => void

/** An update that shows no sign of life for so long has failed: it covers the app, so waiting on would lock people out. */
const SILENCE_LIMIT = 60_000

const getNativePluginApkUpdate = () => getPlugin('apkUpdater')
const isExternalInstallAvailable = () => getNativePluginApkUpdate().canRequestPackageInstalls()
const openExternalInstallSettings = () => getNativePluginApkUpdate().openInstallSetting()

function failIfEmulated(key: DEBUG_KEY): void {
  if (isDebugEnabled(key)) throw new Error(key)
}

function emulateUpdateFail(): void {
  failIfEmulated(DEBUG_KEY.APK_UPDATE_EMULATED_DOWNLOAD_FAIL)
  failIfEmulated(DEBUG_KEY.APK_UPDATE_EMULATED_DOWNLOAD_FAIL_ENOSPC)
}

const emulateInstallFail = () => failIfEmulated(DEBUG_KEY.APK_UPDATE_EMULATED_INSTALL_FAIL)

function isOutOfSpace(failure: unknown): boolean {
  const texts = isRecord(failure) || failure instanceof Error ? [failure.message, failure.stack] : [failure]
  return texts.some((text) => String(text).includes('ENOSPC'))
}

function openStorePage(): Promise<void> {
  return new Promise((success, reject) =>
    openPlayStore(getNativeAppConfig().appId, {
      success,
      error: (error) => reject(new ApkPlayStoreUpdateError(error)),
    }),
  )
}

async function obtainRightToInstall(): Promise<void> {
  try {
    if (await isExternalInstallAvailable()) return
    await openExternalInstallSettings()
    if (!(await isExternalInstallAvailable())) throw new Error('The right to install packages was not given')
  } catch (error) {
    throw new ApkUpdateInstallError(error)
  }
}

async function download({ apkStorageUrl = '', apkName }: ApkData, onProgress?: OnProgress): Promise<void> {
  try {
    const url = `${apkStorageUrl.replace(/\/$/, '')}/${apkName}`
    if (!apkName || !isSecureUrl(url)) throw new Error(`The package has no secure address: ${url}`)
    emulateUpdateFail()
    await getNativePluginApkUpdate().download(url, onProgress)
  } catch (error) {
    throw isOutOfSpace(error) ? new ApkUpdateDownloadErrorEnospc(error) : new ApkUpdateDownloadError(error)
  }
}

async function install(): Promise<void> {
  try {
    emulateInstallFail()
    await getNativePluginApkUpdate().install()
  } catch (error) {
    throw new ApkUpdateInstallError(error)
  }
}

async function downloadAndInstall(apkData: ApkData, onProgress: OnProgress): Promise<void> {
  await obtainRightToInstall()
  onProgress(0)
  await download(apkData, onProgress)
  onProgress(100)
  await install()
}

/** Rejects when `attempt` falls silent. Time that the customer spends in the system's settings does not count. */
function failWhenSilent(attempt: (noteLife: () => void) => Promise<void>): Promise<void> {
  return new Promise((resolve, reject) => {
    const giveUp = debounce(() => {
      if (document.hidden) giveUp()
      else reject(new ApkUpdateDownloadError(`No sign of life for ${SILENCE_LIMIT} ms`))
    }, SILENCE_LIMIT)
    giveUp()
    attempt(giveUp).then(resolve, reject).finally(giveUp.cancel)
  })
}

/**
 * Resolves once the store or the system's installer has taken over. Rejects with an `ApkUpdateError`.
 *
 * Only the next version of the app proves a success: the installer may refuse the package, and the app may be closed
 * meanwhile. So the attempt counts as failed from the beginning, and the next start lets the customer in.
 */
export async function updateApk(apkData: ApkData, onProgress?: OnProgress): Promise<void> {
  setFailedApkUpdateFlag()
  cancelApkUpdate()
  let reached: number | undefined
  await failWhenSilent((noteLife) => {
    if (apkData.apkStore === AppStore.GOOGLEPLAY) return openStorePage()
    return downloadAndInstall(apkData, (percent) => {
      // A plugin may go on telling how far a download has come that has stalled.
      if (percent !== reached) noteLife()
      reached = percent
      onProgress?.(percent)
    })
  })
}
