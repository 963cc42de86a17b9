import { computed } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { isOptionalString, isRecord, isString } from '@/kernel/guards/guards'

export enum HintLinkSide {
  LEFT = 'left',
  RIGHT = 'right',
}

export interface HintLink {
  /** A URL or a location in the app; without one the link is a button. */
  href?: RouteLocationRaw
  target?: string
  text: string
}

export interface InputHintProps {
  /** The error under the field; it replaces the hint and the link. */
  error?: string
  /** The error at the right. */
  errorRight?: string
  /** What a screen reader says in its place, where that is too short to be understood. */
  errorRightName?: string
  /** The hint under the field. */
  hint?: string
  /** The hint at the right. */
  hintRight?: string
  /** A link in place of the hint. */
  hintLink?: HintLink | null
  /** A link in place of the right hint. */
  hintLinkRight?: HintLink | null
  /** Leaves out the lines under the field. */
  isHintHidden?: boolean
  /** Leaves out the label; a screen reader still says it. */
  isLabelHidden?: boolean
}

export interface InputHintEvents {
  'hint-link-clicked': [side: HintLinkSide]
}

export function isHintLink(value: unknown): value is HintLink {
  if (!isRecord(value) || !isString(value.text) || !isOptionalString(value.target)) return false
  const { href } = value
  return isOptionalString(href) || (isRecord(href) && (isString(href.path) || isString(href.name)))
}

/** Picks the hint properties, to hand them to the frame. */
export function useHintParentProps(props: InputHintProps) {
  const hintProperties = computed<InputHintProps>(() => {
    const { error, errorRight, errorRightName, hint, hintRight, hintLink, hintLinkRight, isHintHidden, isLabelHidden } =
      props
    return {
      error,
      errorRight,
      errorRightName,
      hint,
      hintRight,
      hintLink,
      hintLinkRight,
      isHintHidden,
      isLabelHidden,
    }
  })
  const hasError = computed(() => !!props.error || !!props.errorRight)

  return { hintProperties, hasError }
}
