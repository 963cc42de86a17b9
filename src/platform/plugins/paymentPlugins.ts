/** Starts other apps. */
export interface AppLauncherPlugin {
  /** Fails when the package is not installed. */
  canLaunch(app: { packageName: string }, onSuccess: () => void, onFailure: (error?: unknown) => void): void
  /** `flags` are Android's intent flags. Fails when no app takes the address. */
  launch(link: { uri: string; flags: number }, onSuccess: () => void, onFailure: (error?: unknown) => void): void
}

/** The system's own dialogs. */
export interface DialogsPlugin {
  alert(message: string, onDismissed: () => void, title: string, buttonLabel: string): void
}
