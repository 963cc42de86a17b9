/*
 * Ties a refused event to its wire response and build options, so that whoever catches the error
 * can see which record failed and under which settings.
 */
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import type { AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { AppError } from '@/kernel/errors/app/AppError'
import type { BuildSportOptions } from '@/sportline/data/model/BuildSportOptions'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'

export interface ParseSportEventErrorOptions extends AbstractErrorOptions {
  response: CoreSportEventResponse
  buildOptions: BuildSportOptions
}

/** What a factory throws to refuse one event without failing its list. */
export class ParseSportEventError extends AppError {
  readonly response: CoreSportEventResponse
  readonly buildOptions: BuildSportOptions

  /**
   * `message` and `code` stand after the spread, so they win over whatever the options hold. An
   * empty or missing message falls back to the default text.
   */
  constructor({ response, buildOptions, ...options }: ParseSportEventErrorOptions) {
    super({
      ...options,
      message: `Sportline: ${options.message || 'Unexpected parse sport event response error'}`,
      code: ApiErrorCode.API_UNEXPECTED_ERROR,
    })
    this.response = response
    this.buildOptions = buildOptions
  }
}
