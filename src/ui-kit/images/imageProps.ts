import type { CSSProperties } from 'vue'
import type { ImageSource } from './imageSource'

export enum ObjectFitOption {
  FILL = 'fill',
  COVER = 'cover',
  CONTAIN = 'contain',
  SCALE_DOWN = 'scale-down',
}

export enum ObjectPosition {
  TOP = 'top',
  BOTTOM = 'bottom',
  RIGHT = 'right',
  LEFT = 'left',
}

interface PictureProps {
  /** What the picture shows; empty for a decoration. */
  alt?: string
  /** How the picture fills its box. */
  objectFit?: ObjectFitOption
  /** The side that stays in view. */
  objectPosition?: ObjectPosition
  /** A lazy picture gives its box a height, instead of filling the box that the caller sized. */
  isRelative?: boolean
  /** Loads before the other pictures. */
  fetchPriority?: boolean
  /** The name under which its paint is measured. */
  elementTiming?: string
  /** Makes the picture a button that the keyboard reaches. */
  isClickable?: boolean
  /** What a screen reader calls the clickable picture. */
  actionLabel?: string
  /** Keeps the picture out of the page, unless the web view itself loads it lazily. */
  forceHideImage?: boolean
  /** Shows the logo on the placeholder. */
  showLoader?: boolean
  /** The light logo in both themes. */
  lightLoader?: boolean
  /** A gradient behind the logo. */
  isGradient?: boolean
}

export interface VImageProps extends PictureProps, ImageSource {
  /** Loads when in view, behind a placeholder. */
  isLazy?: boolean
  /** A placeholder without a fill. */
  transparentLoader?: boolean
  /** A prerendered page names the address without loading it. */
  isPrerenderOptimized?: boolean
}

export interface VLazyImageProps extends PictureProps {
  /** The chosen address. */
  src?: string
  /** A placeholder without a fill. */
  transparentLoaderBg?: boolean
}

// `click` is not declared: a caller's listener falls through to the element, so a picture without one costs none.
export type VLazyImageEvents = {
  error: [event: Event]
  'image-loaded': []
}

export type VImageEvents = VLazyImageEvents & { 'lazy-image-mounted': [] }

export function getFitStyle({ objectFit, objectPosition }: PictureProps): CSSProperties {
  return { objectFit: objectFit === ObjectFitOption.FILL ? undefined : objectFit, objectPosition }
}
