/**
 * Holds the names of two timers, one string for each.
 */
export const EgsJackpotsSyncStateTimerName = 'egs-jackpots-update'
export const SportlineLobbySyncStateTimerName = 'lobby-sportline-update'
