/*
 * Holds the word lists that games are named from and ties each noun to a picture motif. One pool
 * of first words stands beside four groups of themes, which `theme` builds from short
 * comma-separated strings. All of it is computed once, when the module loads, and is plain data
 * afterwards.
 */
import type { MotifName } from '@backend/casino/pictures/motifs'

export interface Theme {
  motif: MotifName
  /** A game is named by a first word and one of these. */
  nouns: readonly string[]
}

/**
 * Splits on a comma and one space, so 'Wheel, Carousel' gives two nouns and 'Draw' a list of one.
 * A comma without its space would leave two nouns joined.
 */
const theme = (motif: MotifName, nouns: string): Theme => ({ motif, nouns: nouns.split(', ') })

/**
 * Trimming has to come before the split, since the line break at the start would otherwise yield
 * an empty first word.
 */
export const FIRST_WORDS = `
  Amber Ashen Bashful Brass Breezy Bramble Candlelit Cinder Cobalt Copper Dappled Dapper Dewy Drifting Drowsy Dusky
  Fabled Faraway Feral Fickle Gallant Giddy Gleaming Hazy Hollow Humble Hushed Indigo Ivory Jaunty Lavish Lofty Marble
  Mellow Merry Misty Nimble Opal Painted Plucky Restless Roaming Rowdy Russet Saffron Satin Sleepy Stormy Sunken Tawny
  Tipsy Umber Vesper Wayward Willow Wistful`
  .trim()
  .split(/\s+/)

export const SLOT_THEMES = [
  theme('gem', 'Facets, Geodes, Prisms, Quarry, Carats, Trinkets'),
  theme('cherries', 'Orchard, Punnet, Grove, Harvest, Sorbet, Compote'),
  theme('crown', 'Regent, Court, Sceptre, Duchy, Coronet, Heirloom'),
  theme('planet', 'Orbit, Comets, Nebula, Quasar, Zenith, Voyage'),
  theme('seven', 'Septet, Arcade, Levers, Parlour, Diner, Jukebox'),
  theme('anchor', 'Harbour, Lagoon, Galleon, Tides, Moorings, Skipper'),
  theme('flame', 'Forge, Embers, Bonfire, Caldera, Furnace, Kindling'),
  theme('clover', 'Meadow, Glade, Hedgerow, Dell, Thicket, Sprigs'),
  theme('pyramid', 'Dunes, Caravan, Obelisk, Mirage, Scribe, Oasis'),
  theme('candy', 'Toffee, Bonbons, Nougat, Fudge, Sherbet, Praline'),
  theme('moon', 'Nocturne, Crescent, Lullaby, Eclipse, Reverie, Gloaming'),
  theme('chest', 'Coffers, Hoard, Bounty, Ingots, Cache, Plunder'),
  theme('snowflake', 'Glacier, Flurry, Tundra, Icicles, Fjord, Sleigh'),
  theme('bell', 'Belfry, Chimes, Carillon, Steeple, Peal, Jingle'),
  theme('lantern', 'Lanterns, Bazaar, Pagoda, Festival, Alley, Fireflies'),
]

export const LIVE_THEMES = [
  theme('roulette', 'Roulette'),
  theme('cards', 'Blackjack'),
  theme('wheel', 'Wheel, Carousel'),
  theme('chip', 'Baccarat'),
]

export const QUICK_THEMES = [theme('rocket', 'Ascent, Lift-off'), theme('dice', 'Dice, Tumble'), theme('star', 'Draw')]
export const QUICK_SPORT_THEME = theme('ball', 'Penalties, Volley')
