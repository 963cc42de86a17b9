export interface MessengerRegistration {
  isLoggedIn: boolean
  userId?: string
  userHash?: string
  custom_attributes: { language_override: string; company_id: string }
}

export interface MessengerUserUpdate {
  /** The full path of the page. */
  location: string
  /** Seconds. */
  last_request_at: number
}

/** The outside support messenger. */
export interface IntercomPlugin {
  /** The messenger's own command function, which not every version of the plugin has. */
  command?(name: 'boot' | 'shutdown' | 'onHide' | 'onShow' | 'showSpace', argument?: unknown): void
  setLauncherVisibility(visibility: 'GONE' | 'VISIBLE'): void
  displayMessenger(): void
  displayConversations(): void
  displayHelpCenter(): void
  updateUser(update: MessengerUserUpdate): void
  logEvent(name: string, metadata?: object): void
  registerUser(registration: MessengerRegistration): Promise<void>
  logout(): Promise<void>
}
