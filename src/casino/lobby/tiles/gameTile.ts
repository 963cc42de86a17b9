import type { EgsGame } from '@/api/types/casino/games'
import noImage from '@/assets/casino/no-image.svg'
import { getImageSourceFromRawImageData, type ImageSource } from '@/ui-kit/images/imageSource'

export interface GameTileProps {
  /** Nothing while it loads. */
  item?: EgsGame
  /** The name stands under the picture. */
  isNameVisible?: boolean
  /** A favourite carries a heart. */
  showFavoriteIndicator?: boolean
  /** The name and the short description lie over the picture. */
  isPanelVisible?: boolean
  /** A small panel, without the description. */
  isDescriptionHidden?: boolean
  isSquareImage?: boolean
  /** The upright picture, with the jackpot on reels. */
  isJackpot?: boolean
  /** The milliseconds of one climb of the jackpot. */
  jackpotAnimationDuration?: number
  /** Neither limits nor jackpot. */
  hideBadges?: boolean
  /** A tap marks the game and does not open it. */
  isEditMode?: boolean
  /** Marked for removal. */
  isRemoved?: boolean
  /** The picture does not wait until it comes into view. */
  hasImageForceLoad?: boolean
}

export const NO_IMAGE: ImageSource = { src: noImage }

export function getImageProperties({ item, isJackpot, isSquareImage }: GameTileProps, isFailed = false): ImageSource {
  const { jackpot, squareImage, preview } = (!isFailed && item?.images) || {}
  const shaped = isJackpot ? jackpot : isSquareImage ? squareImage : undefined
  return getImageSourceFromRawImageData(shaped) ?? getImageSourceFromRawImageData(preview) ?? NO_IMAGE
}
