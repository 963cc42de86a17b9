/*
 * Turns a lobby answer into sections that can be drawn, and gathers the games in them.
 * toFullLobbyResponse comes first: it checks the outer shape and fills in missing pictures.
 * parseLobbyItems then checks each section by its kind, drops broken records from its list, and
 * leaves out a section that it cannot use. One bad record therefore costs a tile and not the
 * lobby.
 */
import { LobbyItemType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import type { LobbyLayoutItem, LobbyResult } from '@/api/types/casino/lobby'
import { isArray, isString } from '@/kernel/guards/guards'
import { keepReadable, readList, readRecord } from '@/kernel/guards/readAnswer'
import { filterCorruptedEvents, logCorruptedEventsIds } from '@/sportline/data/answers/filterCorruptedEvents'
import { DetailsAdapter } from '@/sportline/data/factories/DetailsAdapter'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import { ResponseMappings } from '@/sportline/data/wire/ResponseMappings'
import { isLobbyGamesItem, isLobbyTopWinnersItem, type LobbyItem } from './lobbyItems'
import {
  isSoundBanner,
  isSoundCategory,
  isSoundGame,
  isSoundGroup,
  isSoundSportWinner,
  isSoundWinner,
} from './recordChecks'

export interface ParseLobbyOptions {
  /** How the events of top matches are modelled. */
  sportEventDetails?: ParseSportlineSettings
}

export interface ParsedLobby {
  items: readonly LobbyItem[]
  /** Of all items, in their order; a game may occur more than once. */
  games: readonly EgsGame[]
}

/** Corrupt events are logged and left out. */
export function parseTopMatches(events: unknown, settings?: ParseSportlineSettings): SportEventDetails[] {
  // Anything but a list gives no matches, so the section stays with an empty list.
  if (!isArray(events)) return []
  // An event may only refer to the league that an earlier one has written out.
  const mappings = new ResponseMappings()
  // The one mappings object serves all events in their order; a new one for each event would lose
  // the leagues already written out.
  return filterCorruptedEvents(events, logCorruptedEventsIds).map(
    (event) => new DetailsAdapter(mappings.writeOut(event), settings).sportEventDetails,
  )
}

/**
 * The null defaults come before the game's own images, so a picture that is there wins over them.
 */
const withAllImages = (game: EgsGame): EgsGame => ({
  ...game,
  images: { background: null, phoneGamePage: null, ...game.images },
})

/** The phone's lobby asks for fewer pictures than a game has. */
export function toFullLobbyResponse(answer: LobbyResult): LobbyResult {
  // Missing items count as an empty lobby, but items of a wrong kind, such as a string, make this
  // throw.
  return {
    ...answer,
    items: readList(readRecord(answer).items ?? [], { typeId: isString }).map((item) =>
      'games' in item ? { ...item, games: keepReadable(item.games).map(withAllImages) } : item,
    ),
  }
}

/**
 * Gives undefined for a section to be left out. Games and top winners need a sound category; the
 * other known kinds stay even when their lists end up empty.
 */
function parseItem(item: LobbyLayoutItem, options: ParseLobbyOptions): LobbyItem | undefined {
  switch (item.typeId) {
    case LobbyItemType.GAMES_CATEGORY:
      return isSoundCategory(item.category) ? { ...item, games: keepReadable(item.games, isSoundGame) } : undefined
    case LobbyItemType.TOP_WINNERS:
      return isSoundCategory(item.category)
        ? { ...item, winners: keepReadable(item.winners, isSoundWinner) }
        : undefined
    case LobbyItemType.GROUPS:
      return { ...item, groups: keepReadable(item.groups, isSoundGroup) }
    case LobbyItemType.PROMOTIONS:
      return { ...item, promotions: keepReadable(item.promotions, isSoundBanner) }
    case LobbyItemType.BANNERS:
      return { ...item, banners: keepReadable(item.banners, isSoundBanner) }
    case LobbyItemType.ALL_TOP_WINNERS: {
      const { egsTopWinners, sportTopWinners } = item
      // Both halves are built anew, so each is an object with its own list of winners even if the
      // answer left it out.
      return {
        ...item,
        egsTopWinners: { ...egsTopWinners, winners: keepReadable(egsTopWinners?.winners, isSoundWinner) },
        sportTopWinners: { ...sportTopWinners, winners: keepReadable(sportTopWinners?.winners, isSoundSportWinner) },
      }
    }
    case LobbyItemType.SPORTLINE_TOP_MATCHES:
      return { ...item, events: parseTopMatches(item.events, options.sportEventDetails) }
    default:
      return undefined
  }
}

function getGamesOf(item: LobbyItem): readonly EgsGame[] {
  if (isLobbyGamesItem(item)) return item.games
  // Winners bring the games they won in. Sections with all top winners add no games here.
  return isLobbyTopWinnersItem(item) ? item.winners.map(({ egsGame }) => egsGame) : []
}

/** Leaves out the kinds of item that no section can show. */
export function parseLobbyItems(answer: LobbyResult, options: ParseLobbyOptions = {}): ParsedLobby {
  // The empty list in place of undefined makes flatMap skip the section, and the others keep their
  // order.
  const items = answer.items.flatMap((item) => parseItem(item, options) ?? [])
  return { items, games: items.flatMap(getGamesOf) }
}
