import type { CasinoIconName } from './CasinoIconName'
import type { CommonIconName } from './CommonIconName'
import type { LegacyIconName } from './LegacyIconName'
import type { VirtualSportIconName } from './VirtualSportIconName'

/** Any name that has a drawing. */
export type IconName = CommonIconName | LegacyIconName | CasinoIconName | VirtualSportIconName
