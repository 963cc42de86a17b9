/*
 * Derives what a field shows on its left and right from its hint, link and error props. The texts
 * and links are computed straight from the props, while the right-hand error also passes through a
 * watcher into a debounced ref, so that copy can lag behind `rightText`.
 */
import { computed, watch } from 'vue'
import { useDebouncedRef } from '@/kernel/lifecycle/timedRefs'
import { SECOND_MS } from '@/kernel/time/durations'
import VRouterLink from '@/ui-kit/links/VRouterLink.vue'
import { Tag } from '@/vocabulary/Tag'
import type { HintLink, InputHintProps } from './hintProps'

/** Whoever types "250" need not hear that "2" is too little. */
const TYPING_PAUSE = 2 * SECOND_MS

function describeLink({ href, target, text }: HintLink) {
  if (!href) return { text, component: Tag.BUTTON, attributes: { type: 'button' } }
  // A string goes to a plain anchor as its `href`; whatever else is given goes to the router link
  // as `to`.
  if (typeof href === 'string') return { text, component: Tag.A, attributes: { href, target } }
  return { text, component: VRouterLink, attributes: { to: href, target } }
}

/** On each side an error wins over the link, and the link over the hint. */
export function useInputHint(props: InputHintProps) {
  const spokenErrorRight = useDebouncedRef('', TYPING_PAUSE)
  // The name replaces the error only while there is an error. Once it is gone, the empty string
  // clears the ref.
  watch(
    () => (props.errorRight && props.errorRightName) || props.errorRight || '',
    (error) => (spokenErrorRight.value = error),
    { immediate: true },
  )

  return {
    spokenErrorRight,
    leftText: computed(() => props.error || props.hint || ''),
    rightText: computed(() => props.errorRight || props.hintRight || ''),
    leftLink: computed(() => (props.hintLink && !props.error ? describeLink(props.hintLink) : undefined)),
    rightLink: computed(() =>
      props.hintLinkRight && !props.errorRight ? describeLink(props.hintLinkRight) : undefined,
    ),
  }
}
