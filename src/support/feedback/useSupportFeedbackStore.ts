/*
 * Holds the feedback types for the support form and sends finished requests. The types load
 * through useLoad, which supplies the data, the status and the refresh function that the store
 * exposes. Sending keeps no state in the store; it gives back only whether the server accepted.
 */
import { isNumber, isString } from '@/kernel/guards/guards'
import { defineStore } from 'pinia'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doSendFeedback, getFeedbackTypes } from '@/api/operations/support/feedback'
import type { SendFeedbackInput } from '@/api/types/support/feedback'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { useLoad } from '@/kernel/load/useLoad'
import { sendToSupport } from '@/support/sendToSupport'
import { useUserFeedbackResponse } from './useUserFeedbackResponse'

export interface SupportRequest {
  email: string
  betId?: string
  description: string
  /** The key of a feedback type. */
  type: string
}

/** Gives false when the server refused the request. */
async function sendFeedback({ type, ...request }: SupportRequest): Promise<boolean> {
  // The type travels under the name feedbackUniqKey, so it is taken out of the request before the
  // spread.
  const options: SendFeedbackInput = { doAction: '1', ...request, failedResponsesLogs: '', feedbackUniqKey: type }
  const answer = await sendToSupport(() => doSendFeedback(useGraphqlClient(), { options }))
  // Any result other than "OK", or no answer, counts as refused. A rejected call is not caught
  // here and reaches the caller.
  return answer?.result === 'OK'
}

export const useSupportFeedbackStore = defineStore('supportFeedback', () => {
  const types = useLoad(
    async (silent?: boolean) => {
      const answer = await getFeedbackTypes(useGraphqlClient(), { options: {} }, { silent })
      // Keys may be strings or numbers; the form builder later turns them into strings.
      return readNullableList(answer?.feedbackTypes, { key: (key) => isString(key) || isNumber(key), title: isString })
    },
    { initial: [], rejects: true },
  )

  return {
    feedbackTypes: types.data,
    typesStatus: types.status,
    fetchTypes: types.refresh,
    sendFeedback,
    sendUserResponse: useUserFeedbackResponse().sendUserResponse,
  }
})
