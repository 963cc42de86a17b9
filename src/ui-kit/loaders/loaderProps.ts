import type { Theme } from '@/kernel/enums/Theme'
import type { VLoaderMargin, VSpinnerColor, VSpinnerSize } from './loaderOptions'

export interface VSpinnerProps {
  /** The drawn size. */
  size?: VSpinnerSize
  /** The colour of the arc. */
  color?: VSpinnerColor
  /** Leaves the size to the caller's styles. */
  customSize?: boolean
  /** Takes this theme's colours, for a surface that does not follow the app's theme. */
  forcedTheme?: Theme
}

export interface VLoaderProps {
  /** The size of the spinner. */
  size?: VSpinnerSize
  /** The colour of the spinner. */
  color?: VSpinnerColor
  /** What is being waited for. */
  title?: string
  /** A line below the title. */
  hint?: string
  /** The space above and below. */
  margin?: VLoaderMargin
}

export interface VLoaderDelayedProps extends VLoaderProps {
  /** Milliseconds before anything shows; the component settings decide by default. */
  delay?: number
}
