import type { Rating } from '@/api/enums/promotions'
import type { FeedbackChannel, ScaledRating } from '@/api/enums/support'

export interface FeedbackType {
  key: string | number
  title: string
}

/** The e-mail request to the support desk. */
export interface SendFeedbackInput {
  doAction: '1'
  email: string
  betId?: string
  description: string
  failedResponsesLogs: string
  /** The key of a feedback type. */
  feedbackUniqKey: string
}

export interface UserFeedbackInput {
  body: string
  channel: FeedbackChannel
  /** The promotion that the feedback is about. */
  actionId?: string
  /** The type of that promotion. */
  lbType?: string | null
  rating?: Rating
  email?: string
}

export interface CategoryFeedbackInput {
  body: string
  categoryId: string
  rating?: ScaledRating
  email?: string
}

export interface FeedbackResult {
  /** "OK" when the server took it. */
  result: string
}
