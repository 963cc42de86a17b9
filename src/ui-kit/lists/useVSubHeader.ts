import { computed } from 'vue'
import type { IconName } from '@/vocabulary/icons/IconName'
import { Tag } from '@/vocabulary/Tag'

export interface VSubHeaderProps {
  text?: string
  /** The element of the caption. */
  tag?: Tag
  /** An icon before the caption. */
  prefixIcon?: IconName
  /** An icon after the caption. */
  suffixIcon?: IconName
  /** Makes it a link; its owner navigates on `click`. */
  href?: string
}

export function useVSubHeader(props: VSubHeaderProps) {
  return { rootTag: computed(() => (props.href ? Tag.A : Tag.DIV)) }
}
