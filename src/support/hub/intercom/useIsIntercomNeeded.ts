import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { computed } from 'vue'

/** Whether the site uses the messenger in any way, be it only for surveys. */
export function useIsIntercomNeeded() {
  const { isChatMode, isIntercomOptionsListFlow, isIntercomAsSurveyFlow, isIntercomWidgetVisible } =
    useSupportSettings()
  return computed(
    () =>
      isChatMode.value ||
      isIntercomOptionsListFlow.value ||
      isIntercomAsSurveyFlow.value ||
      isIntercomWidgetVisible.value,
  )
}
