import { useEventListener } from '@vueuse/core'
import { computed, ref, watch } from 'vue'
import { push } from '@/analytics/service/goals'
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { logger } from '@/kernel/logging/logger'
import { ApkUpdateError } from '@/native/updates/apkUpdateErrors'
import { cancelApkUpdate, isApkUpdateAvailable, isUpdateDialogAllowed } from '@/native/updates/apkUpdateRules'
import { updateApk } from '@/native/updates/updateApk'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useNativeApkUpdateStore } from '@/stores/native/useNativeApkUpdateStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export function useNativeApkUpdateDialog() {
  const store = useNativeApkUpdateStore()
  const isOffered = ref(false)
  /** Per cent, while an update is under way. */
  const progress = ref<number>()
  const failure = ref('')
  /** A page that goes on after an attempt belongs to an app that was not replaced, whatever the installer has said. */
  let hasTried = false

  const modal = computed((): DialogOptions | undefined => {
    const texts = getBootstrapTranslations()
    if (progress.value !== undefined) {
      return {
        iconName: CommonIconName.DOWNLOAD,
        title: texts.TOVU_MOBILE_LOADING_APK_TITLE,
        confirmMessage: texts.TOVU_MOBILE_LOADING_APK_MESSAGE,
        isCloseAllowed: false,
      }
    }
    if (failure.value) {
      return {
        iconName: CommonIconName.ATTENTION_OUTLINE,
        title: texts.TOVU_ERROR,
        confirmMessage: failure.value,
        buttons: [{ action: DialogAction.MODAL_CLOSE, label: texts.JSP_PCL_FBOT_CLOSE }],
      }
    }
    if (!isOffered.value) return undefined

    const isOptional = !store.apkUpdateConfig.apkData.isApkUpdateMandatory
    const later = {
      action: DialogAction.MODAL_CLOSE,
      kind: ButtonKind.TRANSPARENT,
      label: texts.TOVU_MOBILE_UPDATE_APK_BTN_POSTPONE,
    }
    return {
      iconName: CommonIconName.DOWNLOAD,
      title: texts.TOVU_MOBILE_UPDATE_APK_TITLE,
      confirmMessage: texts.TOVU_MOBILE_UPDATE_APK_MESSAGE,
      isCloseAllowed: isOptional,
      buttons: [
        { action: DialogAction.CONFIRM, label: texts.TOVU_MOBILE_UPDATE_APK_BTN_UPDATE },
        ...(isOptional ? [later] : []),
      ],
    }
  })

  /** An update that cannot be installed must not keep the customer out, so a mandatory one is tried once in a run. */
  function check() {
    const config = store.apkUpdateConfig
    const isDone = hasTried && config.apkData.isApkUpdateMandatory
    isOffered.value = !isDone && isApkUpdateAvailable(config) && isUpdateDialogAllowed(config)
  }

  /** A mandatory update stays on offer until it has been tried. */
  function dismiss() {
    cancelApkUpdate()
    failure.value = ''
    if (store.apkUpdateConfig.apkData.isApkUpdateMandatory) check()
    else isOffered.value = false
  }

  async function update() {
    if (progress.value !== undefined) return
    const { apkData } = store.apkUpdateConfig
    hasTried = true
    progress.value = 0
    push(YandexEvent.Z_UPDATE_NATIVE_APP, { updateCordovaApp: apkData.appVersion })
    try {
      await updateApk(apkData, (percent) => void (progress.value !== undefined && (progress.value = percent)))
      dismiss()
    } catch (error) {
      if (!(error instanceof ApkUpdateError)) throw error
      logger.warn('Unable to update the package', error.reason)
      failure.value = error.message
    } finally {
      progress.value = undefined
    }
  }

  watch(() => JSON.stringify(store.apkUpdateConfig), check, { immediate: true })
  // The app may stay in memory for much longer than the interval.
  useEventListener(document, 'resume', check)

  return { modal, progress, update, dismiss }
}
