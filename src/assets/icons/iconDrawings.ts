import type { IconName } from '@/vocabulary/icons/IconName'
import { casinoDrawings } from './casinoDrawings.ts'
import { coinDrawings } from './coinDrawings.ts'
import { legacyDrawings } from './legacyDrawings.ts'
import { socialDrawings } from './socialDrawings.ts'
import { sportDrawings } from './sportDrawings.ts'
import { systemDrawings } from './systemDrawings.ts'

/**
 * The drawing of each icon name: a Tabler icon, `mdi:` and a Material Design icon, or `own:` and a file of `own/`.
 * Only the build reads this, to make the sprite.
 */
export const iconDrawings: Record<IconName, string> = {
  ...legacyDrawings,
  ...systemDrawings,
  ...sportDrawings,
  ...coinDrawings,
  ...socialDrawings,
  ...casinoDrawings,
}
