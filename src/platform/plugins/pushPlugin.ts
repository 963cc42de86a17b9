/** What the sender put into a push message. */
export interface PushMessage {
  title?: string
  body?: string
  /** The sender's own members, such as `link`. */
  data?: Record<string, unknown>
}

export interface PushMessagingPlugin {
  getInstallationId(): Promise<string>
  /** Whether notifications may be shown. Never asks. */
  hasPermission(): Promise<boolean>
  /** Asks the phone's owner unless they have decided already, and tells whether notifications may be shown. */
  requestPermission(): Promise<boolean>
  /** The address of this installation, to which the server sends its messages. */
  getToken(): Promise<string>
  onTokenRefresh(listener: (token: string) => void): void
  /** A message that arrives while the app is in front. */
  onMessageReceived(listener: (message: PushMessage) => void): void
  /** The tap that launched the app is delivered on subscription. */
  onMessageTapped(listener: (message: PushMessage) => void): void
}
