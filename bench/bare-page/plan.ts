export interface PlannedRequest {
  url: string
  method: string
  headers: Record<string, string>
  body: string | null
}

/** What no start can do without: the start-up queries and, once they have answered, the request with the odds. */
export interface Plan {
  requests: [startUp: PlannedRequest, odds: PlannedRequest]
  eventCount: number
}

declare global {
  interface Window {
    plan: Plan
  }
}
