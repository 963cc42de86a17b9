import { expect, onTestFinished, test, vi } from 'vitest'
import { AppStore } from '@/api/enums/settings'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import type { ApkUpdaterPlugin } from '@/platform/plugins/updatePlugins'
import { createFakeApkUpdater, createFakeMarket } from '@testing/native/fakePlugins'
import { setUpApp } from '@testing/setUpApp'
import {
  ApkPlayStoreUpdateError,
  ApkUpdateDownloadError,
  ApkUpdateDownloadErrorEnospc,
  ApkUpdateInstallError,
} from './apkUpdateErrors'
import {
  cancelApkUpdate,
  isFailedApkUpdateFlagSet,
  isUpdateDialogAllowed,
  setFailedApkUpdateFlag,
} from './apkUpdateRules'
import { updateApk } from './updateApk'

const PACKAGE = { apkStorageUrl: 'https://files.example/apk/', apkName: 'mirk.apk' }

test.each([
  { age: undefined, isMandatory: false, hasFailed: true, isAllowed: true },
  { age: 59_999, isMandatory: false, hasFailed: false, isAllowed: false },
  { age: 60_000, isMandatory: false, hasFailed: false, isAllowed: true },
  { age: -60_000, isMandatory: true, hasFailed: true, isAllowed: true },
  { age: 0, isMandatory: true, hasFailed: false, isAllowed: true },
  { age: 0, isMandatory: true, hasFailed: true, isAllowed: false },
])('dismissed $age ms ago, mandatory: $isMandatory, failed: $hasFailed, shows: $isAllowed', async (given) => {
  await setUpApp()
  vi.useFakeTimers({ toFake: ['Date'] })
  if (given.hasFailed) setFailedApkUpdateFlag()
  if (given.age !== undefined) cancelApkUpdate()
  vi.setSystemTime(Date.now() + (given.age ?? 0))

  const config = { apkData: { isApkUpdateMandatory: given.isMandatory }, updateCheckInterval: 1 }
  expect(isUpdateDialogAllowed(config)).toBe(given.isAllowed)
})

test('the right to install is asked for, and a package that the installer may yet refuse lets the next start in', async () => {
  const apkUpdater = createFakeApkUpdater()
  const market = createFakeMarket()
  await setUpApp({ plugins: { apkUpdater, market } })
  apkUpdater.canRequestPackageInstalls.mockReturnValueOnce(false)

  await updateApk(PACKAGE)
  await updateApk({ ...PACKAGE, apkStore: AppStore.GOOGLEPLAY })
  expect(apkUpdater.download.mock.calls.map(([url]) => url)).toEqual(['https://files.example/apk/mirk.apk'])
  for (const step of [apkUpdater.openInstallSetting, apkUpdater.install, market.open])
    expect(step).toHaveBeenCalledOnce()
  const isNextAllowed = () => isUpdateDialogAllowed({ apkData: { isApkUpdateMandatory: true }, updateCheckInterval: 1 })
  expect(isNextAllowed()).toBe(false)
  // The next version runs, so the update has succeeded, and another mandatory one need not wait.
  getNativeAppConfig().wwwVersion = '999.0.0'
  expect(isNextAllowed()).toBe(true)
})

test.each([
  { fault: 'a plain address', data: { apkStorageUrl: 'http://files.example' }, error: ApkUpdateDownloadError },
  { fault: 'no store plugin', data: { apkStore: AppStore.GOOGLEPLAY }, error: ApkPlayStoreUpdateError },
  { fault: 'no right', error: ApkUpdateInstallError },
  { fault: 'APK_UPDATE_EMULATED_DOWNLOAD_FAIL', error: ApkUpdateDownloadError },
  { fault: 'APK_UPDATE_EMULATED_DOWNLOAD_FAIL_ENOSPC', error: ApkUpdateDownloadErrorEnospc },
  { fault: 'APK_UPDATE_EMULATED_INSTALL_FAIL', error: ApkUpdateInstallError },
])('$fault installs nothing and marks the failure', async ({ fault, data, error }) => {
  const apkUpdater = createFakeApkUpdater()
  await setUpApp({ plugins: { apkUpdater } })
  apkUpdater.canRequestPackageInstalls.mockReturnValue(fault !== 'no right')
  localStorage.setItem(fault, '1')

  await expect(updateApk({ ...PACKAGE, ...data })).rejects.toBeInstanceOf(error)
  expect(apkUpdater.install).not.toHaveBeenCalled()
  expect(isFailedApkUpdateFlagSet()).toBe(true)
})

const silence = () => new Promise<never>(() => {})

test.each<{ step: keyof ApkUpdaterPlugin; action?: ApkUpdaterPlugin['download'] }>([
  { step: 'openInstallSetting' },
  { step: 'download' },
  { step: 'download', action: (_url, onProgress) => new Promise(() => void setInterval(() => onProgress?.(37), 1000)) },
  { step: 'install' },
])(
  'an update whose $step falls silent or stalls has failed, but not while the customer is in the settings',
  async ({ step, action = silence }) => {
    const apkUpdater = createFakeApkUpdater()
    await setUpApp({ plugins: { apkUpdater } })
    vi.useFakeTimers()
    onTestFinished(() => void vi.useRealTimers())
    const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
    apkUpdater.canRequestPackageInstalls.mockReturnValueOnce(false)
    Object.assign(apkUpdater, { [step]: action })

    const onEnd = vi.fn()
    const outcome = updateApk(PACKAGE).catch((error: unknown) => error)
    void outcome.then(onEnd)
    await vi.advanceTimersByTimeAsync(600_000)
    expect(onEnd).not.toHaveBeenCalled()

    isHidden.mockReturnValue(false)
    await vi.advanceTimersByTimeAsync(60_000)
    expect(await outcome).toBeInstanceOf(ApkUpdateDownloadError)
  },
)
