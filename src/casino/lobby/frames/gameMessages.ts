// Games post plain records, and each provider names the wish in a field of its own.

/** In `type`. From the casino platform and the exit page. */
export enum EgsPostMessageEvent {
  gameExit = 'game:exit',
  gameError = 'game:error',
  backToLobby = 'backToLobby',
}

/** In `type`. */
export enum DigitainProviderPostMessageEvent {
  backToHome = 'rgs-backToHome',
  deposit = 'rgs-deposit',
}

/** In `command`. */
export enum AmusnetProviderPostMessageEvent {
  backToHome = 'com.egt-bg.exit',
  gameReload = 'com.egt-bg.reload',
}

/** In `messageType`. */
export enum PlayNGoPostMessageEvent {
  backToLobby = 'backToLobby',
  reloadGame = 'reloadGame',
}

/** In `command`. */
export enum BitvilleProviderMessageEvent {
  login = 'login',
}
