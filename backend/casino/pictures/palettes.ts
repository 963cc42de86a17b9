import { itemAt } from '@backend/line/itemAt'

export interface Palette {
  /** The middle of the backdrop. */
  light: string
  /** Its edges. */
  deep: string
  /** Outlines. */
  ink: string
  /** The two ends of the gradient that stands out against the backdrop. */
  accent: readonly [string, string]
}

const palette = (light: string, deep: string, ink: string, ...accent: [string, string]): Palette => ({
  light,
  deep,
  ink,
  accent,
})

/** Their number is a prime, so that a motif meets each of them. Those that follow each other are far apart. */
const PALETTES = [
  palette('#8b46f0', '#2a0f66', '#170638', '#7df3ff', '#1a9df0'),
  palette('#f5463d', '#640a1e', '#36040f', '#8dffc4', '#10b872'),
  palette('#19bd75', '#06402f', '#032219', '#ff8d8d', '#e01e45'),
  palette('#f04bb0', '#590b55', '#30052e', '#9bf6ff', '#20a8e8'),
  palette('#2f8cff', '#0b1f6b', '#05103b', '#ffa0d8', '#ee2a90'),
  palette('#ff9626', '#7d2108', '#401003', '#a5b4ff', '#5a48ee'),
  palette('#5a55e8', '#150f4a', '#0b0729', '#ffb08a', '#f5492f'),
  palette('#14c2c9', '#06394f', '#031f2b', '#ffa3a3', '#f0304f'),
  palette('#d62f6c', '#45072b', '#270318', '#c9ff8a', '#4cc228'),
  palette('#45bfff', '#123f8f', '#082050', '#e3adff', '#9333ea'),
  palette('#7cc72e', '#144a1c', '#09280e', '#ffb0e6', '#d92bb0'),
  palette('#c33be8', '#380a5c', '#1e0433', '#8dffd8', '#0fba96'),
  palette('#5b6f96', '#141a2e', '#090d1a', '#ff9d9d', '#e8233f'),
]

export const paletteOf = (look: number) => itemAt(PALETTES, look % PALETTES.length)
