/*
 * Gives each sport family its emoji and its background colours, one for each theme. The colour is
 * found in two steps: getSportFamilyBackground picks the pair for a family, then
 * getBackgroundColorFromSportRepresentationBackground picks one of the pair for the theme. The
 * tables are keyed in lower case; the background lookup lowers the family itself, while the emoji
 * lookup relies on its caller for that.
 */
import { Theme } from '@/kernel/enums/Theme'
import type { SportBackground } from './catalog'
import type { FamilyEntries, FamilyTable } from './SportFamily'

/**
 * The lookups below do not apply these two defaults: a family in neither table ends up with an
 * undefined colour.
 */
export const defaultSportBackgroundColorDark = '#1E272E'
export const defaultSportBackgroundColorLight = '#1C2631'

export const SportBackgroundColorDark: FamilyTable<string> = {
  esport: '#2A1E41',
  cricket: '#41701F',
  australianrules: '#2D782D',
  rugby: '#339955',
  rugbyleague: '#339955',
  rugbyunion: '#339955',
  baseball: '#1C6427',
  americanfootball: '#46782D',
  volleyball: '#D16D54',
  tennis: '#BC522C',
  soccer: '#098647',
  tabletennis: '#125AB2',
  squash: '#BF6A40',
  snooker: '#2D8668',
  waterpolo: '#337799',
  futsal: '#3A86AC',
  floorball: '#2D8686',
  bandy: '#2D6886',
  darts: '#BF4040',
  badminton: '#2D8686',
  boxing: '#E87255',
  mma: '#7B3636',
  motorsport: '#AC3A3A',
  wintersports: '#3A5FAC',
  beachvolleyball: '#AC7C3A',
  handball: '#3A86AC',
  basketball: '#B85A33',
  icehockey: '#2E5983',
  beachsoccer: '#AC7C3A',
  curling: '#333399',
  golf: '#4A862D',
  basketball3x3: '#B85A33',
  alpineskiing: '#3E6274',
  biathlon: '#175F82',
  crosscountryskiing: '#213268',
  skijumping: '#364E7D',
  cycling: '#433AAC',
  equestrian: '#884A2A',
  fieldhockey: '#279B75',
  formulae: '#AC3A3A',
  gaelicfootball: '#2D782D',
  gaelichurling: '#1C6427',
  lacrosse: '#4A862D',
  pesapallo: '#8F513D',
  sailing: '#3A86AC',
  bowls: '#4A862D',
  padel: '#025F97',
  kabaddi: '#572871',
} satisfies FamilyEntries<string>

/**
 * Holds only part of the families, and each key is in the dark table as well. Keep it so: a family
 * listed here alone would have no colour outside the light theme.
 */
export const SportBackgroundColorLight: FamilyTable<string> = {
  soccer: '#0A8F4C',
  tennis: '#BC522C',
  icehockey: '#2E5983',
  basketball: '#C95F33',
  basketball3x3: '#C95F33',
  tabletennis: '#015CCC',
  volleyball: '#E87255',
  boxing: '#7B3636',
  cricket: '#41701F',
  esport: '#5734A0',
} satisfies FamilyEntries<string>

export const DefaultSportFamilyEmoji = '🏆'

export const SportFamilyEmoji: FamilyTable<string> = {
  soccer: '⚽',
  icehockey: '🏒',
  tennis: '🎾',
  basketball: '🏀',
  motorsport: '🏎️',
  americanfootball: '🏈',
  badminton: '🏸',
  baseball: '⚾',
  boxing: '🥊',
  waterpolo: '🤽',
  volleyball: '🏐',
  handball: '🤾🏿',
  alpineskiing: '🎿',
  darts: '🎯',
  cricket: '🏏',
  mma: '🥊',
  tabletennis: '🏓',
  rugby: '🏉',
  rugbyleague: '🏉',
  futsal: '⚽',
  esport: '🎮',
} satisfies FamilyEntries<string>

/** Takes the family in lower case. */
export function getSportFamilyEmoji(family?: string | null): string {
  // A null, empty or unlisted family ends in the default emoji.
  return (family && SportFamilyEmoji[family]) || DefaultSportFamilyEmoji
}

export function getSportFamilyBackground(family?: string | null): SportBackground | null {
  // Null means that no family was given. An unknown family still gets a record, with both colours
  // undefined.
  if (!family) return null
  const key = family.toLowerCase()
  return { dark: SportBackgroundColorDark[key], light: SportBackgroundColorLight[key] }
}

/** A sport without a colour for the light theme wears its dark one there too. */
export function getBackgroundColorFromSportRepresentationBackground(
  theme: Theme,
  background?: SportBackground | null,
): string | undefined {
  // For darts, which has no light entry, the light theme falls through to the dark '#BF4040';
  // volleyball has one and gets '#E87255'.
  return (theme === Theme.LIGHT && background?.light) || background?.dark
}
