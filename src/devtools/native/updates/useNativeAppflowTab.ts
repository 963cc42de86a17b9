/*
 * Shows what the live-update plugin reports, and lets a developer hand it the site's settings or
 * start a sync. Each value has its own load state through useLiveUpdateValue, which turns a
 * failure into a text, so one broken read does not stop the others. loadAppflowData awaits the
 * reads one after another, and the saved preferences decide whether the remote update is asked for
 * at all.
 */
import { computed, ref, shallowRef } from 'vue'
import { showResult } from '@/devtools/shared/showResult'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { useLoad } from '@/kernel/load/useLoad'
import {
  getAppflowAppDetails,
  getAppflowCurrentVersionSnapshot,
  getAppflowManifestsDiff,
  getAppflowRemoteUpdate,
  getAppflowRuntimeServerBasePath,
  getAppflowSavedPreferences,
  getAppflowStoredServerBasePath,
  sync,
  updateDeviceConfig,
} from '@/native/updates/liveUpdate'
import { findPlugin } from '@/platform/shellPlugins'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * The text 'undefined' counts as unknown, like an empty or missing one: 'stable' gives true,
 * 'undefined' gives false.
 */
const isKnown = (text?: string) => Boolean(text) && text !== 'undefined'

/** One answer of the plugin, or the text that says why there is none. */
function useLiveUpdateValue<Value>(read: () => Promise<Value>, failureText: string, emptyText = '') {
  const { data, status, error, refresh } = useLoad(read, { rejects: true })

  const shown = computed(() => {
    // The failure is checked first, so its text wins over data that an earlier load may have left.
    if (status.value === 'failed') return `${failureText}: error=${normalizeError(error.value).message}`
    // The empty text appears only once a load has finished with null or undefined. Until then the
    // value itself is undefined, which keeps "not loaded yet" apart from "nothing there".
    return data.value ?? (status.value === 'ready' ? emptyText : undefined)
  })

  /** Never fails. */
  async function load(): Promise<Value | undefined> {
    try {
      return await refresh()
    } catch (failure) {
      console.warn(failureText, failure)
      return undefined
    }
  }

  return { shown, load }
}

/** The live-update channel of the web bundle. */
export function useNativeAppflowTab() {
  const siteConfig = useSiteConfigStore()
  const appflowErrors = shallowRef<readonly string[]>([])
  const isChannelMissing = ref(false)

  const runtimePath = useLiveUpdateValue(getAppflowRuntimeServerBasePath, 'Unable to load runtime server base path')
  const storedPath = useLiveUpdateValue(getAppflowStoredServerBasePath, 'Unable to load stored server base path')
  const details = useLiveUpdateValue(getAppflowAppDetails, 'Unable to load app details')
  const preferences = useLiveUpdateValue(getAppflowSavedPreferences, 'Unable to load saved preferences')
  const snapshot = useLiveUpdateValue(getAppflowCurrentVersionSnapshot, 'Unable to load current snapshot')
  const update = useLiveUpdateValue(getAppflowRemoteUpdate, 'Unable to load remote updates', 'No remote update')
  const diff = useLiveUpdateValue(getAppflowManifestsDiff, 'Unable to load appflow manifest diffs')

  async function loadAppflowData(): Promise<void> {
    if (!findPlugin('liveUpdate')) {
      // A shallowRef reacts to assignment and not to a push, hence the new array. Texts of earlier
      // loads stay in it.
      appflowErrors.value = [...appflowErrors.value, 'NativePlugins.liveUpdate is not available']
      return
    }
    await runtimePath.load()
    await storedPath.load()
    await details.load()
    // The check below needs the raw preferences, not the shown value, which may be a failure text.
    // After a failed read this is undefined, and both the appId and the channel count as missing.
    const saved = await preferences.load()
    await snapshot.load()
    // Set anew on each load, so a channel configured in the meantime lifts the block. While it is
    // true, an update found earlier is hidden behind the text about the missing channel.
    isChannelMissing.value = !isKnown(saved?.appId) || !isKnown(saved?.channel)
    if (!isChannelMissing.value) await update.load()
    await diff.load()
  }

  /** The plugin takes the site's settings even where the site has the channel switched off. */
  async function enableAppflow(): Promise<void> {
    // The settings go in before the reload, so that the values on show are those the plugin has
    // afterwards.
    const isUpdated = await updateDeviceConfig(siteConfig.appflowConfig)
    await loadAppflowData()
    showResult(isUpdated, { title: isUpdated ? 'Config is updated' : 'Config is not updated' })
  }

  async function runSync(): Promise<void> {
    const isDone = await sync({ debug: true })
    showResult(isDone, { title: isDone ? 'Sync is over' : 'Sync has failed' })
  }

  return {
    runtimeServerBasePath: runtimePath.shown,
    storedServerBasePath: storedPath.shown,
    appDetails: details.shown,
    savedPreferences: preferences.shown,
    currentSnapshot: snapshot.shown,
    availableRemoteUpdate: computed(() =>
      isChannelMissing.value ? 'Unable to load remote updates, missing appId or channel' : update.shown.value,
    ),
    manifestDiff: computed(() => diff.shown.value ?? []),
    appflowErrors,
    loadAppflowData,
    enableAppflow,
    runSync,
  }
}
