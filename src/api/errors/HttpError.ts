export interface HttpErrorOptions {
  message?: string
  status: number
  url: string
}

/** The failure of a plain GET outside the API clients, such as an origin probe. Not an `ApiError`. */
export class HttpError extends Error {
  override readonly name = 'HttpError'
  readonly status: number
  readonly url: string

  constructor({ message = 'Unknown error', status, url }: HttpErrorOptions) {
    super(message)
    this.status = status
    this.url = url
  }

  getSerializable() {
    return { name: this.name, message: this.message, status: String(this.status), url: this.url }
  }

  toJSON() {
    return this.getSerializable()
  }
}
