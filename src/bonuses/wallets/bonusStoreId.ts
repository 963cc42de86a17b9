/** For screens that read the state of the wallets without creating their store. */
export const BONUS_STORE_ID = 'bonus-store'
