/*
 * Drives the form that sends documents for verification, from the rules to the outcome of each
 * file. The upload store loads the rules, and the schemas are computed from them. A submit checks
 * the sizes, keeps the reason and comment, and uploads the files; the answers become rows in
 * sentFiles, from which the failed ones can be sent again. An upload goes on after the page is
 * left, and failures are then told in a dialog.
 */
import { computed, onBeforeUnmount, ref, shallowRef } from 'vue'
import { CustomerVerificationStatus } from '@/api/enums/verification'
import type { UploadResponse } from '@/api/types/customer/verification'
import { getDataKey } from '@/forms/schema/dataKeys'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isArray } from '@/kernel/guards/guards'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { isFile } from '@/kernel/media/FileUtils'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { DocumentReason } from './documentReasons'
import { findExceededLimit } from './fileSizeLimits'
import { getReasonField } from './reasonField'
import { isUploaded, useUploadDocumentsStore } from './useUploadDocumentsStore'

const MAX_COMMENT_LENGTH = 500
/**
 * Typed as unknown so that includes accepts any status of the customer, even a missing one.
 */
const REFUSED_STATUSES: unknown[] = [CustomerVerificationStatus.RETRY, CustomerVerificationStatus.FAILED]

export interface SentFile {
  file: File
  answer: UploadResponse
}

/**
 * The form's output is untyped, so a value that is not a list gives no files, and entries that are
 * not files are skipped.
 */
const getFiles = ({ formData: { files } }: FormOutput): File[] => (isArray(files) ? files.filter(isFile) : [])

/**
 * The fixed reason is passed as a function, so it is read anew whenever it is needed. onStart runs
 * at the start of every sending, a repeated one included.
 */
export function useDocumentForm(getFixedReason: () => string | undefined, onStart: () => void) {
  const { $t } = useI18n()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const store = useUploadDocumentsStore()

  const isSending = ref(false)
  const hasFiles = ref(false)
  const customErrors = shallowRef<FormCustomErrors>({})
  const sentFiles = shallowRef<SentFile[]>([])
  // Kept outside the submit, so that sending failed files again uses the same reason and comment.
  let details = { reason: '', comment: '' }
  let hasLeft = false

  const formats = computed(() => store.verifyData.supportedFormats ?? [])
  // There is no select when the reason is fixed or none is offered; the schemas below then leave
  // the field out.
  const reason = computed(() =>
    getFixedReason() || store.verifyReasons.length === 0 ? undefined : getReasonField(store.verifyReasons),
  )

  /** "Up to 5 files: JPG, PNG to 5 MB, PDF to 10 MB" */
  function describeLimits(): string {
    const sizes = new Map(store.maxFileSizeByExtension.map(({ name, value }) => [name, value]))
    // Formats are grouped by size: jpg and png at 5 and pdf at 10 give the set {5, 10}, and so two
    // parts, "JPG, PNG" and "PDF". Formats without a limit share one part that names no size.
    const described = [...new Set(formats.value.map((name) => sizes.get(name)))].map((size) => {
      const alike = formats.value.filter((name) => sizes.get(name) === size)
      const format = alike.join(', ').toUpperCase()
      return size ? $t('TOVU_VERIFY_FILE_LIMIT', { format, size }) : format
    })
    const count = store.maxFilesNumber && $t('TOVU_VERIFY_FILES_NUMBER', { count: store.maxFilesNumber })
    return [count, described.join(', ')].filter(Boolean).join(' ')
  }

  const schema = computed((): FormSchema => ({
    type: 'object',
    required: reason.value ? ['reason', 'files'] : ['files'],
    properties: {
      ...(reason.value && { reason: reason.value.schema }),
      files: { type: 'array' },
      comment: { type: 'string' },
    },
  }))

  // Built from the same reason as the schema, so the field and its schema appear and vanish
  // together.
  const uiSchema = computed((): FormUiSchema => ({
    fields: {
      ...(reason.value && { reason: reason.value.field }),
      files: {
        widget: FormControlType.FileDragAndDrop,
        title: $t('TOVU_VERIFY_FILES'),
        hintMessage: describeLimits(),
        options: {
          fileTypes: Object.fromEntries(formats.value.map((format) => [format, {}])),
          max: Number(store.maxFilesNumber) || undefined,
        },
      },
      comment: {
        widget: FormControlType.MultilineTextInput,
        title: $t('TOVU_VERIFY_COMMENT'),
        options: { maxLength: MAX_COMMENT_LENGTH, rowsMin: 2 },
      },
    },
    // Until there is something to send, the button that adds a file is the main one.
    submitButton: { label: $t('TOVU_VERIFY_SEND'), kind: hasFiles.value ? ButtonKind.PRIMARY : ButtonKind.SECONDARY },
  }))

  /** Marks the files that are too large, and answers whether all fit. */
  function checkSizes(output: FormOutput): boolean {
    const files = getFiles(output)
    hasFiles.value = files.length > 0
    const errors = files.flatMap((file, index) => {
      // Compared with undefined and not by truth, because a limit of 0 is a real answer that a
      // file can exceed.
      const size = findExceededLimit(file, store.maxFileSizeByExtension)
      if (size === undefined) return []
      const message = $t('TOVU_VERIFY_FILE_TOO_LARGE', { name: file.name, size: String(size) })
      return [[getDataKey('files', index), [{ message, value: file.name }]]]
    })
    // The whole object is replaced: that clears the marks of files that have been removed, and a
    // shallowRef reacts only to a new value.
    customErrors.value = Object.fromEntries(errors)
    return errors.length === 0
  }

  /** The page that would have listed them is gone. */
  function showFailedFiles(files: readonly SentFile[]) {
    const names = files.flatMap(({ file, answer }) => (isUploaded(answer) ? [] : file.name))
    if (names.length === 0) return
    useDialogs().showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: { title: $t('TOVU_VERIFY_SOME_FAILED'), confirmMessage: escapeHtml(names.join(', ')) },
    })
  }

  async function send(files: File[]) {
    // A second call during an upload is ignored, so the same files are not sent twice.
    if (isSending.value) return
    isSending.value = true
    onStart()
    await store.uploadDocuments({ files, ...details })
    // Answers are matched with files by position, as the store keeps them in the order of sending.
    // A file without an answer is left out, as when a logout cuts the sending short.
    const sent = files.flatMap((file, index) => {
      const answer = store.result[index]
      return answer ? { file, answer } : []
    })
    if (hasLeft) showFailedFiles(sent)
    // A second try replaces only its own rows.
    const earlier = sentFiles.value.map((row) => sent.find(({ file }) => file === row.file) ?? row)
    // The first sending takes all its rows; a repeated one keeps the earlier list. With three rows
    // and one failed, three remain and only that one gets a new answer.
    sentFiles.value = earlier.length > 0 ? earlier : sent
    // One accepted document can change the customer's status, so it is loaded again. A failure
    // here is only reported, so that isSending is still cleared.
    if (store.result.some(isUploaded)) await user.loadCustomerData(true).catch(reportQuietly)
    isSending.value = false
  }

  async function onSubmit(output: FormOutput) {
    const files = getFiles(output)
    // The sizes are checked first, so the marks are brought up to date even when the form has
    // other errors.
    if (!checkSizes(output) || output.errors || files.length === 0) return
    // A fixed reason wins over the chosen one. Without either, as when no reasons are offered,
    // VERIFICATION is sent.
    details = {
      reason: getFixedReason() ?? String(output.formData.reason ?? DocumentReason.VERIFICATION),
      comment: String(output.formData.comment ?? ''),
    }
    await send(files)
  }

  // The store outlives the page, so results of an earlier visit are removed before the rules are
  // fetched.
  store.clearResultData()
  void store.fetchVerifyData()
  onBeforeUnmount(() => {
    // Set for an upload that is still running: when it ends, send finds the flag and shows the
    // failed files in a dialog.
    hasLeft = true
    store.clearResultData()
  })

  return {
    status: computed(() => store.status),
    retry: () => store.fetchVerifyData(),
    wasRefused: computed(() => REFUSED_STATUSES.includes(customer.verificationStatus)),
    schema,
    uiSchema,
    customErrors,
    isSending,
    sentFiles,
    checkSizes,
    onSubmit,
    // Takes only the files that were not accepted; their sizes were already checked at the submit.
    sendFailedAgain: () => send(sentFiles.value.filter(({ answer }) => !isUploaded(answer)).map(({ file }) => file)),
    // Empties the rows and resets the file flag, so the submit button is secondary until files are
    // picked again.
    chooseOthers() {
      sentFiles.value = []
      hasFiles.value = false
    },
  }
}
