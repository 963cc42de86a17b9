import { ref } from 'vue'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { noop } from '@/kernel/values/functions'
import { fetchTranslations } from './fetchTranslations'
import { useTranslator } from './translator'

/** A request that hangs keeps a page shut for no longer than this. */
const LONGEST_WAIT = 6000

function createLaterTexts() {
  const translator = useTranslator()
  let loading: Promise<void> | undefined
  let loadedKeys: readonly string[] = []
  const areAsked = ref(false)

  async function request(): Promise<void> {
    const { default: keys } = await import('virtual:later-text-keys')
    areAsked.value = true
    // A translation file may have brought them all.
    const missing = keys.filter((key) => !translator.hasText(key))
    // A page may be waiting, so they pass what is queued.
    if (missing.length > 0) translator.updateTexts(await fetchTranslations(missing, true, RequestOptionsPriority.HIGH))
    loadedKeys = keys
  }

  function load(): Promise<void> {
    loading ??= promiseTimeout({
      promise: request().catch(() => void (loading = undefined)),
      timeout: LONGEST_WAIT,
    })
      .catch(noop)
      .finally(() => (areAsked.value = true))
    return loading
  }

  return {
    /** Never rejects. After a failure a key is fetched when it is first used, and the next call asks for all again. */
    load,
    /** The question leaves now, or has failed. It names so many keys that a slow line is free for other files meanwhile. */
    areAsked,
    /** Empty until their texts have arrived. */
    getLoadedKeys: () => loadedKeys,
  }
}

const laterTextsKey = defineScoped('i18n/later-texts', createLaterTexts)

/** The texts of all that loads lazily, which come in one silent request. */
export function useLaterTexts() {
  return useScoped(laterTextsKey)
}
