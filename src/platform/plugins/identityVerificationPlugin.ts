/** The outside service that checks a customer's documents and face in screens of its own. */
export interface IdentityVerificationPlugin {
  /** Resolves when the customer has left those screens; the verdict comes from the server. Rejects when they cannot open. */
  launch(token: string): Promise<void>
}
