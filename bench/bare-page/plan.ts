export interface PlannedRequest {
  url: string
  method: string
  headers: Record<string, string>
  body: string | null
}

/** What the app did on its way to the first odds. */
export interface Plan {
  /** The requests of a step travel side by side. The very last one brings the events. */
  steps: PlannedRequest[][]
  eventCount: number
}

declare global {
  interface Window {
    plan: Plan
  }
}
