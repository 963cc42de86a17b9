import { GqlApiResponseErrorCode } from './apiErrorCodes'
import { GqlApiBatchedSubRequestError, type GqlErrorExtensions, type SubRequestErrorOptions } from './subRequestErrors'

/** The field names and list indices that lead to the failing field. */
export type GqlErrorPath = readonly (string | number)[]

export interface ExecutionErrorOptions extends SubRequestErrorOptions {
  extensions: GqlErrorExtensions & { classification: string; path?: GqlErrorPath }
}

const CLASSIFICATION_CODES = [
  GqlApiResponseErrorCode.GQL_API_SERVICE_INVALID_SYNTAX,
  GqlApiResponseErrorCode.GQL_API_SERVICE_VALIDATION_ERROR,
  GqlApiResponseErrorCode.GQL_API_SERVICE_DATA_FETCHING_EXCEPTION,
  GqlApiResponseErrorCode.GQL_API_SERVICE_OPERATION_NOT_SUPPORTED,
  GqlApiResponseErrorCode.GQL_API_SERVICE_EXECUTION_ABORTED,
  GqlApiResponseErrorCode.GQL_API_SERVICE_NULL_VALUE_IN_NON_NULLABLE_FIELD,
]

function findCode(classification: string): GqlApiResponseErrorCode | undefined {
  return CLASSIFICATION_CODES.find((code) => code.equals(classification))
}

export function isKnownClassification(classification: unknown): classification is string {
  return typeof classification === 'string' && findCode(classification) !== undefined
}

/** The server's GraphQL engine could not run a sub-request. That is a defect on one side, so it is always loggable. */
export class GqlApiExecutionError extends GqlApiBatchedSubRequestError {
  readonly classification: string
  readonly path?: GqlErrorPath

  /** An unknown classification comes back unchanged. */
  static getErrorCodeForClassification(classification: string): GqlApiResponseErrorCode | string {
    return findCode(classification) ?? classification
  }

  constructor(options: ExecutionErrorOptions) {
    const { classification, path } = options.extensions
    const code = options.code ?? findCode(classification) ?? new GqlApiResponseErrorCode(classification)
    super({ ...options, name: 'GqlApiExecutionError', loggable: true, code })
    this.classification = classification
    this.path = path
  }
}
