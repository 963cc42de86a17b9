export interface CustomerStream {
  eventId: number
  isPreview?: boolean | null
  isAvailableForPrematch?: boolean | null
}

export interface GetCustomerStreamsResult {
  result: string
  customerStreams?: CustomerStream[] | null
}

export interface GetMatchStreamUrlResult {
  /** "OK" when a stream is available. */
  result: string
  src?: string | null
  providerId?: number | null
  /** The stream's player has its own full-screen control. */
  customPlayer?: boolean | null
}
