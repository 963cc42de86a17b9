import { computed } from 'vue'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

export enum StepDescriptionKind {
  BRAND = 'brand',
  BLUE = 'blue',
  PRIMARY = 'primary',
  HIGHLIGHT = 'highlight',
}

export enum StepDescriptionSize {
  SIZE_40 = 'size-40',
  SIZE_32 = 'size-32',
  SIZE_24 = 'size-24',
}

export interface VStepDescriptionProps {
  /** The colours of the marker. */
  kind?: StepDescriptionKind
  /** The text in the marker. */
  step?: string
  /** The text of the line, unless the `label` slot is given. */
  label?: string
  /** An icon in a marker without a text. */
  iconName?: IconName
  /** The size of the marker. */
  size?: StepDescriptionSize
}

export function useVStepDescription(props: VStepDescriptionProps) {
  return {
    iconProperties: computed(() => props.iconName && { name: props.iconName, size: IconSize.SIZE_16 }),
    getLocator: (el: string) => ({ el: props.step ? `${el} ${el}-${props.step}` : el }),
  }
}
