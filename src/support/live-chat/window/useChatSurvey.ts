/*
 * Sends the customer's survey about a chat and remembers which chat it was accepted for. The full
 * survey also moves the window on to the preopened mode, whereas a plain rating leaves the screen
 * as it is. Both share submit and its processing flag, and neither lets a failed request reach the
 * caller.
 */
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { computed, ref, shallowRef } from 'vue'
import { type LiveChatId, LiveChatMode } from '@/support/live-chat/protocol/liveChatRecords'
import type { LiveChatSurvey } from '@/support/live-chat/store/useChatRequests'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { logger } from '@/kernel/logging/logger'

export function useChatSurvey() {
  const store = useLiveChatStore()
  const { $t } = useI18n()
  const { pushSupportAnalytics } = useSupportAnalytics()

  const surveyProcessing = ref(false)
  // The wrapper object tells "nothing accepted yet" apart from an accepted survey of a chat
  // without a pipeId.
  const accepted = shallowRef<{ pipeId?: LiveChatId }>()

  function submit(survey: LiveChatSurvey): Promise<boolean> {
    surveyProcessing.value = true
    // Lowered in finally, so a rejected request does not leave the form locked in processing. The
    // rejection itself still goes on to the caller.
    return store.surveySubmit(survey).finally(() => (surveyProcessing.value = false))
  }

  async function submitFullSurvey(survey: LiveChatSurvey) {
    // Remembered before the request, because the current chat can change while it runs. It marks
    // the accepted chat and later shows whether the customer is still in it.
    const { pipeId } = store.currentChat
    try {
      // A false answer only withholds the accepted mark. The analytics event, with a label such as
      // "4/5", and the change of mode follow all the same.
      if (await submit(survey)) accepted.value = { pipeId }
      pushSupportAnalytics({
        click_text: $t('LIVECHAT_SURVEY_SUBMIT_BTN'),
        event_action: EventActionGoogleAnalytics.SUPPORT_CHAT_RATING_CLICK,
        event_label: `${survey.rating}/5`,
      })
    } catch (error) {
      reportQuietly(error)
    }
    // Unless the customer has moved on to the list or to another chat.
    if (store.mode === LiveChatMode.started && store.currentChat.pipeId === pipeId)
      store.setMode(LiveChatMode.preopened)
  }

  // A rating that is not saved is only logged, whether the service answers false or the request
  // throws, so the customer is not interrupted.
  async function submitRating(survey: LiveChatSurvey) {
    try {
      if (!(await submit(survey))) logger.warn('Live chat rating was not saved: unsuccessful response')
    } catch (error) {
      logger.warn('Failed to submit live chat rating:', error)
    }
  }

  // Acceptance is compared with the current chat each time. Moving to a chat with another pipeId
  // turns it false without any reset.
  return {
    surveyProcessing,
    isSurveyAccepted: computed(() => !!accepted.value && accepted.value.pipeId === store.currentChat.pipeId),
    submitFullSurvey,
    submitRating,
  }
}
