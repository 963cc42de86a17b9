import primaryTranslationKeys from 'virtual:start-text-keys'
import { computed, shallowRef, toValue, unref, type MaybeRef, type MaybeRefOrGetter, type Ref } from 'vue'
import type { Translation } from '@/api/operations/system/system'
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { DEBUG_KEY, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { Timer } from '@/kernel/time/Timer'
import { fetchTranslations } from './fetchTranslations'

/** Stands in for a text that has not arrived. */
export const MISSING_TEXT = '_____'

/** Long enough to collect the keys of one screen's first rendering. */
const QUIET_PERIOD = 40
/** After a failure, since a page that stands may never ask for another key. */
const RETRY_PAUSE = 5000

/** Values for the placeholders in braces. They are not escaped. */
export type TranslationParams = Readonly<Record<string, MaybeRef<string | number | null | undefined>>>

/** Gives the current text. A render or a computed value that calls it follows that one key. */
export type TranslationFunction = (key: string, params?: TranslationParams) => string

/** Gives a text that follows both its key's translation and the values. */
export type ReactiveTranslationFunction = (
  key: string,
  params?: MaybeRefOrGetter<TranslationParams | undefined>,
) => Readonly<Ref<string>>

function fillPlaceholders(text: string, params?: TranslationParams): string {
  if (!params) return text
  // A replacer function, because amounts hold "$"; one pass, so that braces inside a value stay as they are.
  return text.replace(/\{([^{}]+)\}/g, (placeholder, name: string) =>
    name in params ? String(unref(params[name]) ?? '') : placeholder,
  )
}

/** Returns the function that asks for a key. The keys asked for in one moment travel in one request. */
function batchMissingKeys(onLoaded: (translations: Translation[]) => void): (key: string) => void {
  const pending = new Set<string>()
  let timer: number | undefined
  let retryTimer: number | undefined

  async function load() {
    const keys = [...pending]
    if (keys.length === 0) return
    try {
      onLoaded(await fetchTranslations(keys, true))
      for (const key of keys) pending.delete(key)
    } catch {
      // The keys stay pending, and travel with the next batch if that leaves earlier.
      Timer.clearTimeout(retryTimer)
      retryTimer = Timer.setTimeout(load, RETRY_PAUSE)
    }
  }

  return (key) => {
    pending.add(key)
    Timer.clearTimeout(timer)
    timer = Timer.setTimeout(load, QUIET_PERIOD)
  }
}

function createTranslator() {
  // A plain map of single cells: a text that arrives wakes only those who read its key.
  const cells = new Map<string, Ref<string>>()
  const arrivedKeys = new Set<string>()
  const primaryKeys = new Set(primaryTranslationKeys)
  const requestKey = batchMissingKeys(updateTexts)
  // Read once, as every render would otherwise ask the storage for every text.
  const showsKeys = isDebugEnabled(DEBUG_KEY.I18N)

  function updateTexts(translations: readonly Translation[]) {
    for (const { key, value } of translations) {
      arrivedKeys.add(key)
      const cell = cells.get(key)
      if (cell) cell.value = value
      else cells.set(key, shallowRef(value))
    }
  }

  function addMissingCell(key: string): Ref<string> {
    const builtIn: Readonly<Record<string, string | undefined>> = getBootstrapTranslations()
    const cell = shallowRef(builtIn[key] ?? (isDebugEnabled() ? key : MISSING_TEXT))
    cells.set(key, cell)
    if (!primaryKeys.has(key)) requestKey(key)
    return cell
  }

  function getCell(key: string): Readonly<Ref<string>> {
    return showsKeys ? shallowRef(key) : (cells.get(key) ?? addMissingCell(key))
  }

  const $t: TranslationFunction = (key, params) => fillPlaceholders(getCell(key).value, params)

  const $translate: ReactiveTranslationFunction = (key, params) => {
    const cell = getCell(key)
    return params ? computed(() => fillPlaceholders(cell.value, toValue(params))) : cell
  }

  return { $t, $translate, updateTexts, hasText: (key: string) => arrivedKeys.has(key) }
}

const translatorKey = defineScoped('i18n/translator', createTranslator)

/** The texts. They lie outside the store, so that a lookup in a render does not pay for a store action. */
export function useTranslator() {
  return useScoped(translatorKey)
}
