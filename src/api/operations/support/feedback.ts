import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import type {
  CategoryFeedbackInput,
  FeedbackResult,
  FeedbackType,
  SendFeedbackInput,
  UserFeedbackInput,
} from '@/api/types/support/feedback'

/** The subjects of the feedback form. */
export const getFeedbackTypes = defineQuery<EmptyInput, { feedbackTypes: FeedbackType[] | null }>({
  name: 'getFeedbackTypes',
  path: 'feedback.getDetails',
  input: 'FeedbackDetailsRequest!',
  select: 'feedbackTypes { key title }',
})

/** Sends the feedback form. */
export const doSendFeedback = defineMutation<SendFeedbackInput, FeedbackResult>({
  name: 'doSendFeedback',
  path: 'feedback.send',
  input: 'SendFeedbackRequest!',
  select: 'result',
  sendOnce: true,
})

/** Sends a rating with a comment. */
export const doSendTovuFeedback = defineMutation<UserFeedbackInput, FeedbackResult>({
  name: 'doSendTovuFeedback',
  path: 'feedback.sendTovuFeedback',
  input: 'TovuFeedbackRequest!',
  select: 'result',
  sendOnce: true,
})

/** Sends a rating with a comment, under a category. */
export const doSendTovuFeedbackByCategory = defineMutation<CategoryFeedbackInput, FeedbackResult>({
  name: 'doSendTovuFeedbackByCategory',
  path: 'feedback.sendTovuFeedbackByCategory',
  input: 'TovuFeedbackByCategoryRequest!',
  select: 'result',
  sendOnce: true,
})
