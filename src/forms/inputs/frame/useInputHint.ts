import { computed } from 'vue'
import VRouterLink from '@/ui-kit/links/VRouterLink.vue'
import { Tag } from '@/vocabulary/Tag'
import type { HintLink, InputHintProps } from './hintProps'

function describeLink({ href, target, text }: HintLink) {
  if (!href) return { text, component: Tag.BUTTON, attributes: { type: 'button' } }
  if (typeof href === 'string') return { text, component: Tag.A, attributes: { href, target } }
  return { text, component: VRouterLink, attributes: { to: href, target } }
}

/** On each side an error wins over the link, and the link over the hint. */
export function useInputHint(props: InputHintProps) {
  return {
    leftText: computed(() => props.error || props.hint || ''),
    rightText: computed(() => props.errorRight || props.hintRight || ''),
    leftLink: computed(() => (props.hintLink && !props.error ? describeLink(props.hintLink) : undefined)),
    rightLink: computed(() =>
      props.hintLinkRight && !props.errorRight ? describeLink(props.hintLinkRight) : undefined,
    ),
  }
}
