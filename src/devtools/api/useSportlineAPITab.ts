/*
 * Lets a tester pick one of SPORTLINE_REQUESTS, set its flags, type its value and send it. The
 * flags outlive a change of request, while the typed value and the last answer do not. useLoad
 * holds the answer, status and error of the run.
 */
import { computed, ref, shallowRef } from 'vue'
import { useLoad } from '@/kernel/load/useLoad'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { BetlineFlag } from '@/sportline/data/wire/betline'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { SPORTLINE_REQUESTS, type SportlineRequest } from './sportlineRequests'

export function useSportlineAPITab() {
  const settings = useSportlineSettingsStore()
  const { locale } = useI18nLocale()

  /** Those that the site configuration asks for; the customer's odds format has no part in a test. */
  const defaultRestApiFlags = computed(() =>
    settings.defaultRestApiFlags.filter((flag) => flag !== BetlineFlag.AmericanOddsType),
  )
  // Takes the defaults once; if the configuration changes later, defaultRestApiFlags follows but
  // the tester's selection does not.
  const enabledRestApiFlags = shallowRef<readonly BetlineFlag[]>(defaultRestApiFlags.value)
  const selectedRequest = shallowRef<SportlineRequest>()
  const parameterValue = ref('')

  const { data, status, error, load, reset } = useLoad(({ send }: SportlineRequest) =>
    send(
      { flags: enabledRestApiFlags.value, curLang: locale.value, LMCE: settings.isLiveOutrightsEnabled },
      parameterValue.value,
    ),
  )

  function toggleRestApiFlag(flag: BetlineFlag, isEnabled: boolean) {
    // Removing the flag first keeps it from being listed twice when it is enabled again. The array
    // is replaced, not changed, because a shallowRef reacts only to a new value.
    const others = enabledRestApiFlags.value.filter((each) => each !== flag)
    enabledRestApiFlags.value = isEnabled ? [...others, flag] : others
  }

  function selectRequest(wantedId: string) {
    // Without this the answer or error of the previous request would stand under the new one.
    reset()
    selectedRequest.value = SPORTLINE_REQUESTS.find(({ id }) => id === wantedId)
    parameterValue.value = ''
  }

  return {
    defaultRestApiFlags,
    enabledRestApiFlags,
    toggleRestApiFlag,
    selectedRequest,
    selectRequest,
    parameterValue,
    canRun: computed(() => {
      // Spaces alone do not count as a typed value, and a request without a parameter can run at
      // once.
      const request = selectedRequest.value
      return !!request && (!request.parameter || parameterValue.value.trim() !== '')
    }),
    // Checks only that a request is selected, so the caller must heed canRun for one that needs a
    // value.
    run: () => selectedRequest.value && load(selectedRequest.value),
    response: data,
    status,
    errorText: computed(() => String(error.value)),
  }
}
