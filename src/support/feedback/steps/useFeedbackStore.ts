import { defineStore } from 'pinia'
import { ref } from 'vue'
import { setterOf } from '@/kernel/values/setterOf'

export const LAST_FEEDBACK_STEP = 3

/** The step of the rating, which its page and its top bar share. */
export const useFeedbackStore = defineStore('feedback-steps', () => {
  const currentFeedbackStep = ref(1)
  const isShowFeedbackFinalView = ref(false)

  return {
    currentFeedbackStep,
    isShowFeedbackFinalView,
    nextStep: () => void (currentFeedbackStep.value += 1),
    prevStep: () => void (currentFeedbackStep.value -= 1),
    resetStep: () => void (currentFeedbackStep.value = 1),
    setShowFeedbackFinalView: setterOf(isShowFeedbackFinalView),
  }
})
