/** A refusal that the client is meant to see: an error item of "/api-1", or an error answer of a REST route. */
export class OperationError extends Error {
  constructor(
    readonly errorCode: string,
    message = errorCode,
    /** Further members of the error's `extensions`. */
    readonly extensions: Record<string, unknown> = {},
  ) {
    super(message)
  }
}
