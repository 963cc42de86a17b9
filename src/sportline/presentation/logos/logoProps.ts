import { toRef } from 'vue'
import { VCountryFlagSize } from '@/forms/countries/VCountryFlagSize'
import { type League, type Region, type Sport, SportSegmentId } from '@/sportline/data/model/catalog'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { FilledLogoBackgroundSize } from './FilledLogoBackgroundSize'

export interface FilledSportlineLogoProps {
  /** The league's own logo. */
  src?: string | null
  /** What a screen reader calls that logo. */
  alt?: string
  /** The region's icon: a country code or, in cyber sport, a discipline. */
  countryCode?: string | null
  sportIconName?: string | null
  /** Tells a discipline from a country. */
  sportSegmentId?: SportSegmentId
  /** The colour of an icon. */
  fillColor?: string | null
  /** The size of an icon. A picture fills the logo's box. */
  size?: IconSize
  /** The size of a flag, unless the one that suits the icon's will do. */
  flagSize?: VCountryFlagSize
  /** The flag has no border, whatever `flagBorders` says. */
  borderlessFlag?: boolean
  flagBorders?: 'light' | 'dark'
}

export const LOGO_SIZES: Record<FilledLogoBackgroundSize, { size: IconSize; flagSize: VCountryFlagSize }> = {
  [FilledLogoBackgroundSize.FULL_SIZE]: { size: IconSize.FULL_SIZE, flagSize: VCountryFlagSize.FULL_WIDTH },
  [FilledLogoBackgroundSize.SIZE_84]: { size: IconSize.SIZE_56, flagSize: VCountryFlagSize.SIZE_40 },
  [FilledLogoBackgroundSize.SIZE_56]: { size: IconSize.SIZE_32, flagSize: VCountryFlagSize.SIZE_28 },
  [FilledLogoBackgroundSize.SIZE_52]: { size: IconSize.SIZE_32, flagSize: VCountryFlagSize.SIZE_28 },
  [FilledLogoBackgroundSize.SIZE_40]: { size: IconSize.SIZE_28, flagSize: VCountryFlagSize.SIZE_22 },
  [FilledLogoBackgroundSize.SIZE_32]: { size: IconSize.SIZE_24, flagSize: VCountryFlagSize.SIZE_18 },
  [FilledLogoBackgroundSize.SIZE_28]: { size: IconSize.SIZE_20, flagSize: VCountryFlagSize.SIZE_16 },
}

export function mapIconToFlagSize(size: IconSize): VCountryFlagSize {
  return Object.values(LOGO_SIZES).find((sizes) => sizes.size === size)?.flagSize ?? VCountryFlagSize.SIZE_10
}

export function useRegionLogoProps(props: Pick<FilledSportlineLogoProps, 'countryCode' | 'sportSegmentId'>) {
  return {
    regionCode: toRef(() => props.countryCode),
    isCyberSport: toRef(() => props.sportSegmentId === SportSegmentId.CyberSport),
  }
}

/** Everything that a league's logo may be drawn from. */
export function getLeagueLogoProps({
  sport,
  region,
  league,
}: {
  sport?: Sport | null
  region?: Region | null
  league: League
}): FilledSportlineLogoProps {
  return {
    src: league.representation.logo,
    countryCode: region?.representation.icon,
    sportIconName: sport?.representation.icon,
    sportSegmentId: sport?.segment.id,
  }
}
