/*
 * Sends customer feedback, either free or tied to a category, through the shared support sending.
 * Both functions resolve without a value, so success is simply the absence of an error.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { FeedbackChannel } from '@/api/enums/support'
import { doSendTovuFeedback, doSendTovuFeedbackByCategory } from '@/api/operations/support/feedback'
import type { CategoryFeedbackInput, UserFeedbackInput } from '@/api/types/support/feedback'
import { sendToSupport } from '@/support/sendToSupport'

/**
 * The channel becomes optional for callers, because the sender fills it in.
 */
export type UserResponse = Omit<UserFeedbackInput, 'channel'> & { channel?: FeedbackChannel }

/**
 * The default applies only when the channel is undefined; a channel given by the caller is kept.
 */
async function sendUserResponse({ channel = FeedbackChannel.DEFAULT, ...response }: UserResponse): Promise<void> {
  await sendToSupport(() => doSendTovuFeedback(useGraphqlClient(), { options: { ...response, channel } }))
}

async function sendUserResponseByCategory(options: CategoryFeedbackInput): Promise<void> {
  await sendToSupport(() => doSendTovuFeedbackByCategory(useGraphqlClient(), { options }))
}

/** Sends free feedback. A failure is the calling screen's to show. */
export function useUserFeedbackResponse() {
  return { sendUserResponse, sendUserResponseByCategory }
}
