/*
 * Sends one document per call to the account's upload endpoint as form data, and has the shape of
 * the answer checked on the way back. The REST client is taken when the API is created, so the
 * uploads of one instance share it.
 */
import { requireRestClient } from '@/api/connection/apiClients'
import type { UploadResponse } from '@/api/types/customer/verification'
import { isRecord, isString } from '@/kernel/guards/guards'
import { MINUTE_MS } from '@/kernel/time/durations'

const UPLOAD_TIMEOUT = 3 * MINUTE_MS

export interface UploadRequest {
  file: File
  /** A `DocumentReason`. */
  reason: string
  comment: string
}

/**
 * A falsy extra passes, so a null or absent `msg` is accepted while `msg: 1` fails the whole
 * answer.
 */
export function isUploadResponse(answer: unknown): answer is UploadResponse {
  return (
    isRecord(answer) &&
    isString(answer.result) &&
    [answer.uploadResult, answer.errorStatus, answer.msg].every((value) => !value || isString(value))
  )
}

export function createVerificationApi() {
  const client = requireRestClient()

  function uploadDocument({ file, reason, comment }: UploadRequest): Promise<UploadResponse> {
    const data = new FormData()
    data.append('file', file, file.name)
    data.append('reason', reason)
    data.append('comment', comment)
    return client.request({
      endpoint: '/account/upload/doc',
      method: 'POST',
      data,
      silent: true,
      requestTimeout: UPLOAD_TIMEOUT,
      guard: isUploadResponse,
    })
  }

  return { uploadDocument }
}

export const useVerificationApi = createVerificationApi
