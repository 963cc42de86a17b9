import type { EgsGame } from '@/api/types/casino/games'

export enum GameStartMethod {
  DEMO = '1',
  REAL = '2',
}

/** Without a chosen method a guest gets the demo, where there is one, and a customer the real game. */
export function isDemoMethod(game: Pick<EgsGame, 'hasDemo'>, isLoggedIn: boolean, method?: GameStartMethod): boolean {
  if (method === GameStartMethod.DEMO) return isLoggedIn || !!game.hasDemo
  return !method && !isLoggedIn && !!game.hasDemo
}
