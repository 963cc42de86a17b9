/*
 * Builds the guards that decide whether a record from the server is fit to use. Small checks for
 * optional text, money and pictures are combined into larger ones: the game's check contains the
 * group's, and the casino winner's contains the game's. A fault deep inside therefore fails the
 * whole outer record, so a required field added to the group also becomes a condition for games
 * and casino winners.
 */
import { isNumberFinite, isString } from '@/kernel/guards/guards'
import { listOf, optional, recordOf } from '@/kernel/guards/readAnswer'

// What tiles and pages read without asking. A record that fails costs its own tile.

const text = optional(isString)
const isMoney = recordOf({ currency: isString, value: isNumberFinite })
const picture = optional({ src: text })

export const isSoundCategory = recordOf({ id: isString, name: isString, url: isString, iconUrl: text })

export const isSoundGroup = recordOf({
  id: isString,
  name: isString,
  url: isString,
  iconUrls: optional({ dark: text, light: text }),
  labels: optional(listOf(isString)),
})

/**
 * Of the limits, only `min` must name a currency; `max` needs just its number.
 */
export const isSoundGame = recordOf({
  id: isString,
  name: isString,
  url: isString,
  typeId: isString,
  group: isSoundGroup,
  description: text,
  images: optional({
    preview: picture,
    background: picture,
    phoneGamePage: picture,
    squareImage: picture,
    jackpot: picture,
  }),
  categories: optional(listOf()),
  statistics: optional(listOf()),
  jackpot: optional({ amount: isMoney }),
  limits: optional({ min: isMoney, max: recordOf({ value: isNumberFinite }) }),
  availability: optional({ players: optional({ current: isNumberFinite, total: isNumberFinite }) }),
})

export const isSoundWinner = recordOf({ egsGame: isSoundGame, winAmount: isMoney })
export const isSoundSportWinner = recordOf({ winAmount: isMoney, sportBetEvents: optional(listOf()) })
export const isSoundBanner = recordOf({ headline: text, secondaryText: text, url: text })
