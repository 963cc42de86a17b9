/*
 * Runs the translation code against the simulated backend that setUpApp returns: looking up keys,
 * loading the start-up texts, changing the language, and choosing plural forms and date names. A
 * lookup answers at once with a placeholder and the text arrives later, so assertions on fetched
 * texts poll inside `eventually`. Tests that need particular texts or failures configure the
 * backend before the first lookup, because a key that already has a cell is not looked up afresh.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { computed, createApp, reactive } from 'vue'
import * as environment from '@/kernel/environment/environment'
import { useLocalizedTimeString } from '@/unused/stores/useLocalizedTimeString'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { loadBootTranslations } from './fetchTranslations'
import { I18nPlugin } from './I18nPlugin'
import { LanguageMicroSettings } from './plurals'
import { useDateLocalizers } from './useDateLocalizers'
import { useDynamicTranslation } from './useDynamicTranslation'
import { useI18n } from './useI18n'
import { useI18nLanguage } from './useI18nLanguage'
import { useI18nStore } from './useI18nStore'

const texts = { GREETING: 'Hello', FAREWELL: 'Bye' }

describe('looking up a key', () => {
  test('fetches the keys of one moment together, each once, and no primary key', async () => {
    const { backend } = await setUpApp()
    backend.setTexts(texts)
    const { $translate } = useI18n()
    // The arrow function passes the key alone; handing `$translate` to `map` directly would make
    // the index its params.
    const shown = ['GREETING', 'GREETING', 'FAREWELL', 'JSP_PCL_FBOT_CLOSE'].map((key) => $translate(key))
    expect(shown.map(({ value }) => value)).toEqual(['_____', '_____', '_____', 'Close'])

    // The ref handed out earlier changes in place, since an arriving text is written into the
    // existing cell.
    await eventually(() => expect(shown[2]?.value).toBe('Bye'))
    // The single entry proves one request. The repeated key found its cell already made, and the
    // primary key is left to the start-up load.
    expect(backend.inputsOf('getTranslations')).toMatchObject([{ keys: ['GREETING', 'FAREWELL'], mobile: true }])
  })

  test('sends the keys of a failed fetch with the next batch', async () => {
    const { backend } = await setUpApp()
    backend.setTexts(texts)
    backend.addFault({ operation: 'getTranslations', times: 1, error: { errorCode: 'BROKEN' } })
    const [greeting = '', farewell = ''] = Object.keys(texts)
    const { $t } = useI18n()
    $t(greeting)
    // The first request must have left before the second key is asked for; within the 40 ms quiet
    // period both would share one batch and the failure would prove nothing.
    await eventually(() => expect(backend.inputsOf('getTranslations')).toHaveLength(1))
    $t(farewell)
    // The first key is still pending after the failure, so the batch of the second key takes it
    // along instead of leaving it to the 5000 ms retry.
    await eventually(() => expect([$t(greeting), $t(farewell)]).toEqual(['Hello', 'Bye']))
  })

  test('asks again after a failure although no other key is looked up', async () => {
    const { backend } = await setUpApp()
    backend.setTexts(texts)
    backend.addFault({ operation: 'getTranslations', times: 1, status: 200 })
    // The timers are replaced before the lookup, so that the batch it schedules runs on the fake
    // clock.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    onTestFinished(() => void vi.useRealTimers())
    const greeting = useI18n().$translate('GREETING')
    await eventually(async () => {
      // Each attempt moves the clock by one second, so the retry pause of 5000 ms passes after
      // several attempts without a real wait.
      await vi.advanceTimersByTimeAsync(1000)
      expect(greeting.value).toBe('Hello')
    })
  })

  test('wakes only the readers of the text that arrived, and follows its values', async () => {
    await setUpApp()
    const store = useI18nStore()
    const [key, otherKey] = ['WON', 'OTHER']
    store.updateKeKeys([
      { key, value: '' },
      { key: otherKey, value: 'Other' },
    ])
    // The amount holds "$$" and a placeholder of its own: a replacement string would shrink "$$"
    // to "$", and a second pass would fill the inner `{count}`.
    const params = reactive({ amount: '$$5 {count}', count: 3 })
    const won = useI18n().$translate(key, params)
    const readOther = vi.fn(() => useI18n().$t(otherKey))
    const other = computed(readOther)
    // An empty translation counts as a text and is shown as such, not as the placeholder for a
    // missing one.
    expect([won.value, other.value]).toEqual(['', 'Other'])

    store.updateKeKeys([{ key, value: '{count} x {amount}, {count} {unknown}' }])
    params.count = 4
    // Both uses of `{count}` become 4, the braces inside the amount stay, and `{unknown}` stays
    // because the params have no such name.
    expect([won.value, other.value]).toEqual(['4 x $$5 {count}, 4 {unknown}', 'Other'])
    // The second read came from the computed value's cache, as the new text went into the cell of
    // the other key.
    expect(readOther).toHaveBeenCalledOnce()
  })

  test('shows the keys themselves to a developer who asks for that', async () => {
    await setUpApp()
    // The switch has to be set before the translator is created, because it is read once at that
    // time.
    localStorage.setItem('DEBUG_I18N', '1')
    await useI18nStore().loadPrimaryKeys()
    expect(useI18n().$t('JSP_PCL_FBOT_CLOSE')).toBe('JSP_PCL_FBOT_CLOSE')
  })
})

// The last row expects the API's text although an address is given, which happens when loading
// from that address throws and the fallback takes over.
test.each([
  { i18nUrl: undefined, text: 'Close' },
  { i18nUrl: '/i18n/de_DE.json', text: 'Schließen' },
  { i18nUrl: '/api-2/time', text: 'Close' },
])('with the translation file $i18nUrl the start-up texts read "$text"', async ({ i18nUrl, text }) => {
  await setUpApp()
  // The spy still calls the real function while the argument is built, so the spread copies the
  // real configuration and replaces `i18nUrl` alone.
  vi.spyOn(environment, 'getBuiltinConfig').mockReturnValue({ ...environment.getBuiltinConfig(), i18nUrl })
  expect(await loadBootTranslations(['JSP_PCL_FBOT_CLOSE'])).toContainEqual({ key: 'JSP_PCL_FBOT_CLOSE', value: text })
})

describe('changing the language', () => {
  test('holds for storage, requests and templates, and restarts at the given path', async () => {
    const { backend, pinia } = await setUpApp()
    const reload = vi.spyOn(location, 'reload').mockImplementation(() => {})
    // Pinia goes in first, because the plugin resolves the store while it is being installed.
    const { globalProperties } = createApp({}).use(pinia).use(I18nPlugin).config
    const language = useI18nLanguage()
    const onChangeCallback = vi.fn()
    language.setLanguageSelectorPlace('menu')
    // "en-US" equals the current "en_US" once its dash is replaced, and an empty tag is refused
    // before any comparison.
    expect(['en-US', '', 'de-DE'].map(language.isLanguageChangeable)).toEqual([false, false, true])

    await language.setLanguageTag({ languageTag: 'de-DE', reload: true, reloadPath: '/de/live', onChangeCallback })
    expect(onChangeCallback).toHaveBeenCalledWith({ languageSelectorPlace: 'menu' })
    // Storage receives the tag that the server confirmed, with an underscore, and not the "de-DE"
    // that was passed in.
    expect([localStorage.getItem('lang'), localStorage.getItem('refreshedAfterLogin')]).toEqual(['de_DE', '1'])
    expect([location.hash, reload.mock.calls.length]).toEqual(['#/de/live', 1])

    await useI18nStore().loadPrimaryKeys()
    // This load is the latest request, so its header shows that the change reached the API clients
    // without a restart.
    expect(backend.requests().at(-1)?.headers['x-app-language']).toBe('de_DE')
    expect([globalProperties.$lang, globalProperties.$t('JSP_PCL_FBOT_CLOSE')]).toEqual(['de', 'Schließen'])
  })

  test('changes nothing when the server refuses', async () => {
    await setUpApp()
    // The refusal rejects before the locale is set or the reload mark is written, so both keep
    // their earlier state.
    await expect(useI18nLanguage().setLanguageTag({ languageTag: 'xx-XX', reload: true })).rejects.toThrow()
    expect([useI18nStore().locale, localStorage.getItem('refreshedAfterLogin')]).toEqual(['en_US', null])
  })
})

// For Russian the last two digits decide first: 111 leaves 11, which lies within 5 to 20 and gives
// "many", while 21 passes that range and its last digit 1 gives "one". The sign is dropped, so -1
// counts as 1.
test.each([
  { locale: 'ru_RU', counts: [1, 21, -1], form: 'one' },
  { locale: 'ru_RU', counts: [2, 4, 22], form: 'few' },
  { locale: 'ru_KZ', counts: [2, 22], form: 'few' },
  { locale: 'ru_RU', counts: [0, 5, 11, 14, 20, 111], form: 'many' },
  { locale: 'en_US', counts: [1], form: 'one' },
  { locale: 'en_US', counts: [0, 2, 21], form: 'many' },
])('in $locale, $counts take the form for $form', ({ locale, counts, form }) => {
  for (const count of counts) expect(LanguageMicroSettings.plural(['one', 'few', 'many'], count, locale)).toBe(form)
})

test('dates, durations and grouped keys use the loaded texts', async () => {
  await setUpApp()
  // The localizers are made before the texts are loaded, which shows that they follow the month
  // names and do not copy them.
  const dates = useDateLocalizers()
  await useI18nStore().loadPrimaryKeys()
  // Months count from zero here, so 2 is March.
  const date = new Date(2026, 2, 5)
  expect(Object.values(dates).map((localize) => localize(date))).toEqual(['05 March 2026', '05 March', '05 Mar'])
  expect(() => dates.toFullLocaleDate(Number.NaN)).toThrow(RangeError)

  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  // This has to follow the load, since the texts are read once when the function is made.
  const translate = useDynamicTranslation()
  expect(['DARK', 'PINK'].map((member) => translate('TOVU_CORDOVA_THEME_$', member))).toEqual(['Dark', '_____'])
  expect(warn).toHaveBeenCalledOnce()

  const { getTimeString } = useLocalizedTimeString()
  await eventually(() => {
    expect(getTimeString({ count: '1' }, { count: 5 })).toEqual({ hours: '1 hour', minutes: '5 minutes' })
  })
})
