/*
 * Turns any failure of a stream request into an error that carries a title and a subtitle ready
 * for display. The converter first makes an AbstractError of the unknown value; StreamError then
 * picks each text, the server's before the default.
 */
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { AbstractError } from '@/kernel/errors/AbstractError'
import type { AbstractErrorCode } from '@/kernel/errors/AbstractErrorCode'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isString } from '@/kernel/guards/guards'
import { StreamErrorCode } from '@/sportline/data/streams/StreamErrorCode'
import { useI18n } from '@/stores/i18n/useI18n'

interface StreamErrorOptions {
  originalError?: AbstractError
  message?: string
  code?: AbstractErrorCode
  defaultTitle: string
  defaultSubtitle?: string
}

/**
 * Only a failed batched sub-request carries such texts. An empty or non-string value counts as
 * absent, so that the callers' ?? goes on to the default.
 */
function readServerText(error: AbstractError | undefined, field: string): string | undefined {
  const text = error instanceof GqlApiBatchedSubRequestError ? error.extensions[field] : undefined
  return isString(text) && text ? text : undefined
}

/** Why a stream cannot be shown, in words for the customer. */
export class StreamError extends AbstractError {
  readonly title: string
  readonly subtitle: string | null

  constructor({ originalError, message, code, defaultTitle, defaultSubtitle }: StreamErrorOptions) {
    // An explicit code or message wins over that of the original error. Without any code, the
    // stream counts as not available.
    super({
      originalError,
      code: code ?? originalError?.code ?? StreamErrorCode.STREAM_NOT_AVAILABLE,
      message: message ?? readServerText(originalError, 'message'),
    })
    // Despite their names, these two fields hold finished texts.
    this.title = readServerText(originalError, 'keyTitle') ?? defaultTitle
    this.subtitle = readServerText(originalError, 'keySubTitle') ?? defaultSubtitle ?? null
  }
}

export function useStreamErrorsConverter() {
  const { $t } = useI18n()
  return {
    convertToStreamError: (error: unknown) =>
      new StreamError({ originalError: toAbstractError(error), defaultTitle: $t('TOVU_STREAM_UNAVAILABLE_ERROR') }),
  }
}
