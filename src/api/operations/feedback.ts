import { defineMutation, defineQuery } from '@/api/documents/defineOperation'

/** The subjects of the feedback form. */
export const getFeedbackTypes = defineQuery<unknown, unknown>({
  name: 'getFeedbackTypes',
  path: 'feedback.getDetails',
  input: 'FeedbackDetailsRequest!',
  select: 'feedbackTypes { key title }',
})

/** Sends the feedback form. */
export const doSendFeedback = defineMutation<unknown, unknown>({
  name: 'doSendFeedback',
  path: 'feedback.send',
  input: 'SendFeedbackRequest!',
  select: 'result',
})

/** Sends a rating with a comment. */
export const doSendTovuFeedback = defineMutation<unknown, unknown>({
  name: 'doSendTovuFeedback',
  path: 'feedback.sendTovuFeedback',
  input: 'TovuFeedbackRequest!',
  select: 'result',
})

/** Sends a rating with a comment, under a category. */
export const doSendTovuFeedbackByCategory = defineMutation<unknown, unknown>({
  name: 'doSendTovuFeedbackByCategory',
  path: 'feedback.sendTovuFeedbackByCategory',
  input: 'TovuFeedbackByCategoryRequest!',
  select: 'result',
})
