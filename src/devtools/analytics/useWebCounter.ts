/*
 * Backs a developer tab for the web counter: it tells whether the counter and its script are on
 * the page, and sends a chosen goal with a payload typed as JSON. Editing the payload clears the
 * last error, and each push sets or clears it anew.
 */
import { computed, ref } from 'vue'
import { getYMInstance } from '@/analytics/counters/YandexService'
import { useAnalyticsConfigStore } from '@/analytics/service/useAnalyticsConfigStore'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { hasScript } from './hasScript'

const COUNTER_SCRIPTS = ['mc.yandex.ru/metrika/', 'yandex-metrica-watch']

export const GOAL_OPTIONS = Object.values(YandexEvent)
  .map((goal) => ({ label: goal, value: goal }))
  .sort((first, second) => first.label.localeCompare(second.label))

export function useWebCounter() {
  const config = useAnalyticsConfigStore()
  const selectedGoal = ref(YandexEvent.Z_INIT)
  const payload = ref('{"test": 1}')
  const pushError = ref('')

  // Globals and script elements are not reactive, so this is a snapshot, taken once when the
  // composable is called.
  function readStatus() {
    const configScriptUrl = config.yandexMetrikaConfig?.scriptUrl
    // A missing address counts as no script, because hasScript drops whatever is not a non-empty
    // string.
    const hasConfigScript = hasScript(configScriptUrl)
    return {
      loaded: getYMInstance().canSend(),
      hasYm: typeof globalThis.ym === 'function',
      hasYa: typeof Reflect.get(globalThis, 'Ya') === 'object',
      hasScript: hasConfigScript || hasScript(...COUNTER_SCRIPTS, getNativeAppConfig().analytics.counterScriptUrl),
      configScriptUrl,
      hasConfigScript,
    }
  }

  function editPayload(text: string) {
    payload.value = text
    pushError.value = ''
  }

  function pushGoal() {
    try {
      const parsed: unknown = JSON.parse(payload.value || '{}')
      // Valid JSON need not be an object, hence the wrapping: null becomes an empty object and 5 a
      // Number object.
      useAnalyticsService().push(selectedGoal.value, Object(parsed))
      pushError.value = ''
    } catch (error) {
      pushError.value = String(error)
    }
  }

  return {
    counterConfig: computed(() => config.yandexMetrikaConfig),
    status: readStatus(),
    selectedGoal,
    payload,
    pushError,
    editPayload,
    pushGoal,
  }
}
