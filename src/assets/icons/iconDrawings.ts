import type { IconName } from '@/vocabulary/icons/IconName'
import { casinoDrawings } from './casinoDrawings'
import { coinDrawings } from './coinDrawings'
import { legacyDrawings } from './legacyDrawings'
import { socialDrawings } from './socialDrawings'
import { sportDrawings } from './sportDrawings'
import { systemDrawings } from './systemDrawings'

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
