/*
 * Drives the three steps of the rating: stars, then a category, then an optional comment, which is
 * sent on the last step. The current step lives in a shared store, while the rating, category and
 * comment belong to this composable and end with it. Titles, button text and the disabled flag are
 * computed from these values. After sending, the rating decides which thank-you dialog appears,
 * and a failure leaves the input in place for another try.
 */
import { LAST_FEEDBACK_STEP, useFeedbackStore } from './useFeedbackStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserFeedbackResponse } from '@/support/feedback/useUserFeedbackResponse'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { useFeedbackSharing } from './useFeedbackSharing'
import { showFeedbackNotSent } from '@/support/feedback/showFeedbackNotSent'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { useFeedbackDialogs } from './useFeedbackDialogs'
import { computed, getCurrentScope, onUnmounted, ref, shallowRef } from 'vue'
import { type FeedbackCategory, isCategoryOffered, toScaledRating } from '@/support/feedback/rating/feedbackCategories'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { setterOf } from '@/kernel/values/setterOf'

/**
 * Three stars still count as negative; four and five are positive.
 */
const BEST_NEGATIVE_RATING = 3

export function useFeedbackSteps() {
  const store = useFeedbackStore()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const { $t } = useI18n()
  const { sendUserResponseByCategory } = useUserFeedbackResponse()
  const { pushSupportAnalytics, pushSupportSuccessFeedbackAnalytics } = useSupportAnalytics()
  // The opener is split off because only the dialogs use it; the rest of the sharing is returned
  // to the caller.
  const { showFeedbackShareModal, ...sharing } = useFeedbackSharing()
  const dialogs = useFeedbackDialogs(showFeedbackShareModal)
  // Must be taken during setup, since getCurrentScope no longer finds this scope after an await.
  // The sending uses it later to see whether the component is still there.
  const scope = getCurrentScope()

  // Zero means that no rating has been given.
  const selectedRating = ref(0)
  const selectedCategory = shallowRef<FeedbackCategory>()
  const feedbackComment = ref('')
  const isLoadingButton = ref(false)

  const step = computed(() => store.currentFeedbackStep)
  const isPositiveFeedback = computed(() => selectedRating.value > BEST_NEGATIVE_RATING)

  const feedbackStepTitle = computed(() => {
    if (step.value === 1) {
      const userName = customer.firstName
      return userName ? $t('TOVU_FEEDBACK_STEP1_TITLE_V3', { userName }) : $t('TOVU_FEEDBACK_STEP1_TITLE_NAMELESS')
    }
    if (step.value === LAST_FEEDBACK_STEP) return $t('TOVU_FEEDBACK_STEP3_TITLE')
    return isPositiveFeedback.value
      ? $t('TOVU_FEEDBACK_STEP2_TITLE_POSITIVE')
      : $t('TOVU_FEEDBACK_STEP2_TITLE_NEGATIVE')
  })
  // On the last step an empty comment turns the button into "skip", though both labels send the
  // rating.
  const feedbackButtonTitle = computed(() => {
    if (step.value < LAST_FEEDBACK_STEP) return $t('TOVU_FEEDBACK_NEXT_BUTTON')
    return feedbackComment.value ? $t('TOVU_FEEDBACK_SEND_BUTTON') : $t('TOVU_FEEDBACK_SKIP_BUTTON')
  })
  /** A rating for which the operator has set up no category must not end here. */
  const hasCategories = computed(() =>
    siteConfig.feedbackFormCategories?.some((category) => isCategoryOffered(category, selectedRating.value)),
  )
  // Step one needs a rating. Step two needs a category only if the rating has any. On the last
  // step an empty comment passes, but one of spaces alone, such as "  ", is blocked.
  const isDisabledButton = computed(() => {
    if (step.value === 1) return selectedRating.value === 0
    if (step.value < LAST_FEEDBACK_STEP) return !selectedCategory.value && hasCategories.value
    return feedbackComment.value !== '' && feedbackComment.value.trim() === ''
  })

  // Zero stars are ignored, so a rating cannot be taken back. A category stays chosen only if it
  // fits the new rating: one offered just for one star is cleared when the customer changes to
  // four, and would otherwise be sent with a rating it does not belong to.
  function submitRatingSurvey(stars: number) {
    if (!stars) return
    selectedRating.value = stars
    if (selectedCategory.value && !isCategoryOffered(selectedCategory.value, stars)) selectedCategory.value = undefined
  }

  // Reads the button title and the choices as they stand, so it has to run before the step is
  // reset. Four stars with the category "Slow" give the label "4/5 | Slow"; without a category the
  // part after the bar is empty.
  function reportSent() {
    pushSupportAnalytics({
      event_action: EventActionGoogleAnalytics.SUPPORT_FEEDBACK_FLOW_CLICK,
      click_text: feedbackButtonTitle.value,
      event_label: `${selectedRating.value}/5 | ${selectedCategory.value?.category ?? ''}`,
    })
    pushSupportSuccessFeedbackAnalytics({
      event_action: EventActionGoogleAnalytics.SUPPORT_FEEDBACK_SUCCESS_VIEW,
      status: 'Success',
    })
  }

  async function send() {
    isLoadingButton.value = true
    try {
      // An unchosen category goes out as an empty id, while an empty email is left undefined.
      await sendUserResponseByCategory({
        body: feedbackComment.value,
        rating: toScaledRating(selectedRating.value),
        categoryId: selectedCategory.value?.categoryId ?? '',
        email: customer.email || undefined,
      })
      // The thanks lead home, which must not happen to a customer who has gone elsewhere.
      if (!scope?.active) return
      reportSent()
      if (isPositiveFeedback.value) dialogs.showPositiveDialog()
      else dialogs.showNegativeDialog()
    } catch (error) {
      reportQuietly(error)
      // If the outcome is unknown, the message of the error itself is shown, because the general
      // failure dialog would claim too much.
      if (error instanceof OutcomeUnknownError) showFeedbackNotSent(error)
      else dialogs.showFailureDialog()
    } finally {
      // Also runs after the early return above, so the button does not stay in its loading state.
      isLoadingButton.value = false
    }
  }

  // The store outlives the component; without the reset the next visit would open on the step
  // where this one ended.
  onUnmounted(store.resetStep)

  return {
    ...sharing,
    currentFeedbackStep: step,
    selectedRating,
    selectedCategory,
    feedbackComment,
    feedbackStepTitle,
    feedbackButtonTitle,
    isDisabledButton,
    isLoadingButton,
    submitRatingSurvey,
    selectFeedbackCategory: setterOf(selectedCategory),
    // The last step sends instead of counting on, so this function does not take the step past
    // three.
    goToNextStep: () => (step.value === LAST_FEEDBACK_STEP ? send() : store.nextStep()),
  }
}
