/*
 * Holds the rules for documents and the answers to the last upload. The rules are loaded for the
 * customer, and the limits and reasons that the form needs are computed from them. Files are sent
 * through the support channel one by one, each ending in an answer whether it worked or not, and
 * the answers are published together at the end. A logout stops the sending and clears them.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getCustomerVerifyData } from '@/api/operations/customer/verification'
import type { UploadResponse, VerifyData } from '@/api/types/customer/verification'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isString } from '@/kernel/guards/guards'
import { listOf, optional, readRecord } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { sendToSupport } from '@/support/sendToSupport'
import { getOfferedReasons } from './documentReasons'
import { getFileSizeLimits } from './fileSizeLimits'
import { type UploadRequest, useVerificationApi } from './verificationApi'

/**
 * Stands in until the rules arrive, so the computed values below work before the first load with
 * no reasons and no formats.
 */
const NO_RULES: VerifyData = { documentReasons: [], supportedFormats: [] }

/**
 * Anything but "OK" counts as failed, a missing result included.
 */
export const isUploaded = ({ result }: UploadResponse) => result === 'OK'

/**
 * Turns a failure into an answer, which is what lets uploadDocuments go on with the next file.
 */
async function upload(request: UploadRequest): Promise<UploadResponse> {
  try {
    const answer = await sendToSupport(() => useVerificationApi().uploadDocument(request))
    // Read inside the try, so an answer that is refused here also becomes a FAIL.
    return readRecord(answer)
  } catch (error) {
    logger.error('Failed to upload document', error)
    return { result: 'FAIL', errorStatus: 'FETCH_ERROR', msg: toAbstractError(error).message }
  }
}

/** What the server accepts as a document, and the sending of several. */
export const useUploadDocumentsStore = defineStore('upload-documents', () => {
  const unlessLoggedOut = useUnlessLoggedOut()
  const result = shallowRef<UploadResponse[]>([])
  const rules = useCustomerLoad(
    async () =>
      readRecord((await getCustomerVerifyData(useGraphqlClient(), {}))?.verifyData, {
        documentReasons: listOf(),
        supportedFormats: optional(listOf(isString)),
        maxExtensionSize: optional(isString),
      }),
    { initial: NO_RULES },
  )

  /** One file after the other, and a failed one does not stop the rest. A logout does. */
  async function uploadDocuments({ files, ...details }: Omit<UploadRequest, 'file'> & { files: readonly File[] }) {
    const answers: UploadResponse[] = []
    for (const file of files) {
      const answer = await unlessLoggedOut(upload({ file, ...details }))
      // No answer means that the customer has logged out. Leaving here skips the assignment below,
      // so the answers gathered so far are not published for whoever logs in next.
      if (!answer) return
      answers.push(answer)
    }
    // Set once and as a new array, because a shallowRef does not notice a push. Each answer stands
    // at the index of its file, and the form relies on that.
    result.value = answers
  }

  // The void makes the function return nothing instead of the assigned array.
  const clearResultData = () => void (result.value = [])
  onLogout(clearResultData)

  // A missing or zero number of files becomes a falsy text, so the form then sets no maximum and
  // names no count.
  return {
    result,
    verifyData: rules.data,
    status: rules.status,
    maxFilesNumber: computed(() => String(rules.data.value.maxFilesNumber || '')),
    maxFileSizeByExtension: computed(() => getFileSizeLimits(rules.data.value)),
    verifyReasons: computed(() => getOfferedReasons(rules.data.value.documentReasons ?? [])),
    fetchVerifyData: rules.refresh,
    uploadDocuments,
    clearResultData,
  }
})
