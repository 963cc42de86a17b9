import type { RouteLocationRaw } from 'vue-router'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'

export interface HomeHeadingButton {
  text: string
  /** What a screen reader calls it, where the text alone says too little. */
  label?: string
  to?: RouteLocationRaw
  icon?: { name: IconName; size?: IconSize }
}
