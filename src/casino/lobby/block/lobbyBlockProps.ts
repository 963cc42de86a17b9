import type { LobbyType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import type { LobbyItem } from '@/casino/lobby/data/lobbyItems'
import type { LobbyLookProps } from '@/casino/lobby/sections/sectionProps'
import type { LobbySkeleton } from './describeSection'

export interface LobbyBlockProps extends LobbyLookProps {
  /** Names the block to tests. */
  testEl?: string
  /** Which lobby it shows. */
  lobbyType: LobbyType
  /** Narrows it to a provider. */
  groupId?: string
  /** Narrows it to a category. */
  categoryId?: string
  /** The provider that an "all" button keeps. */
  groupUrl?: string
  /** Set when the provider is blocked: the lobby is then shown whole. */
  groupBlock?: string | null
  /** Sent with the requests for further games. */
  isAllTab?: boolean
  /** Games that it must not show. */
  excludeGameIds?: readonly string[]
  /** The page's prefetch loads the lobby. */
  preventItemsFetch?: boolean
  /** Only the recent games. */
  isSport?: boolean
  /** A game takes the place of this page in the history. */
  shouldReplaceGameRoutes?: boolean
  /** Stand for the sections while they load; one row of games unless given. */
  skeletons?: readonly LobbySkeleton[] | null
  /** At least as high as the screen, so that nothing under it jumps. */
  isFullHeight?: boolean
}

export type LobbyBlockEvents = {
  /** After a game has been opened. */
  'game-click': [game: EgsGame, isDemo: boolean, section: LobbyItem]
  /** The customer has finished marking favourites for removal. */
  'delete-items': [gameIds: readonly string[]]
  'remove-recent-games': [section: LobbyItem]
}
