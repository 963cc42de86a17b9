import { LiveChatMessageType } from '@/support/live-chat/protocol/liveChatRecords'
import type { LiveChatSurvey } from '@/support/live-chat/store/useChatRequests'
import { computed, type EmitFn, ref } from 'vue'

export interface LiveChatSurveyFormProps {
  /** The author of the time label. */
  type?: LiveChatMessageType
  /** The time, as it is shown. */
  time?: string
  /** The rating that the chat already holds; 0 is none. */
  surveyRating?: number
  /** The comment that the chat already holds. */
  surveyMessage?: string
  /** How many more submissions the service accepts; no limit when absent. */
  lastSurveyTries?: number
  /** Each star is sent at once, and can be changed until a comment follows. */
  isEditEnabled?: boolean
  /** A submission is under way. */
  processing?: boolean
  /** The service has accepted what the button sent. */
  isAccepted?: boolean
}

export type LiveChatSurveyEvents = {
  'survey-submit': [survey: LiveChatSurvey]
  'survey-submit-full': [survey: LiveChatSurvey]
}

export function useLiveChatSurveyForm(props: LiveChatSurveyFormProps, emit: EmitFn<LiveChatSurveyEvents>) {
  const rating = ref(props.surveyRating ?? 0)
  const comment = ref(props.surveyMessage ?? '')
  const wasAnswered = rating.value > 0 || comment.value !== ''

  const isFormAvailable = computed(
    () => !props.isAccepted && !(props.isEditEnabled ? props.surveyMessage : wasAnswered),
  )
  const isRatingChangeAvailable = computed(() =>
    props.isEditEnabled
      ? isFormAvailable.value && !props.processing && (props.lastSurveyTries ?? 1) > 0
      : rating.value === 0,
  )

  function onRating(stars: number) {
    if (!stars || !isRatingChangeAvailable.value) return
    rating.value = stars
    if (props.isEditEnabled) emit('survey-submit', { rating: stars, comment: null })
  }

  return {
    comment,
    isFormAvailable,
    isRatingChangeAvailable,
    isSendDisabled: computed(() => props.processing || rating.value === 0),
    givenComment: computed(() => (props.surveyRating ? props.surveyMessage || comment.value : '')),
    onRating,
    send: () => emit('survey-submit-full', { rating: rating.value, comment: comment.value }),
  }
}
