import type { EgsGameType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import type { MotifName } from '@backend/casino/pictures/motifs'
import { toUrlName } from '@backend/line/fixtures'
import type { Provider } from './providers'

/** Fields of a game's record that are set as they stand. */
export type GameFields = Partial<Omit<EgsGame, 'id' | 'name' | 'url' | 'group' | 'typeId'>>

export interface Game {
  id: string
  name: string
  url: string
  typeId: EgsGameType
  provider: Provider
  motif: MotifName
  /** Chooses its colours and layout. Games that follow each other have numbers that do. */
  look: number
  isPopular?: boolean
  hasBonusBuy?: boolean
  /** The amount that its jackpot starts from. */
  jackpotSeed?: number
  fields: GameFields
}

type Details = Pick<Game, 'id' | 'name' | 'provider' | 'motif' | 'look'> & Partial<Game>

export function createGame(details: Details): Game {
  return { url: toUrlName(details.name), typeId: details.provider.typeId, fields: {}, ...details }
}
