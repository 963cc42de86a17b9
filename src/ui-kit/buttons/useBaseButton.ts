/*
 * Works out what a button renders: its root component, attributes and icon, and whether it has
 * text. These are computed from the props and slots, so they follow changes. Focus and the click
 * guard for unmounting need the element itself, so the caller must bind `mainTag` to the root.
 */
import { unrefElement } from '@vueuse/core'
import { computed, onBeforeUnmount, onMounted, shallowRef, type Component, type ComponentPublicInstance } from 'vue'
import { RouterLink } from 'vue-router'
import VIcon from '@/ui-kit/icons/VIcon.vue'
import KSpinner from '@/ui-kit/loaders/KSpinner.vue'
import { Tag } from '@/vocabulary/Tag'
import type { BaseButtonProps, ButtonSlots } from './buttonProps'
import { useSlotPresence } from './useSlotPresence'

/**
 * Picks the attributes that suit the tag. A router link gets `href` under the name `to`; a tag
 * without a case, such as a `div`, gets none, not even the tab index.
 */
export function getButtonTagAttributes(props: BaseButtonProps): Record<string, unknown> {
  const { type, tabindex, href, target } = props
  switch (props.tag) {
    case Tag.BUTTON:
      return { type, tabindex }
    case Tag.A:
      return { href, target, tabindex }
    case Tag.ROUTER_LINK:
      return { to: href, tabindex }
    case Tag.LABEL:
      return props.for ? { tabindex, for: props.for } : { tabindex }
    default:
      return {}
  }
}

/**
 * Loading comes first, so the spinner shows even on a button that has no icon.
 */
export function getIconComponentForButton(props: BaseButtonProps): Component | undefined {
  if (props.isLoading) return KSpinner
  return props.iconName ? VIcon : undefined
}

/**
 * Cancelling the default keeps a link from being followed; stopping the event at once also
 * silences later listeners on the same element. It is registered for the capture phase, so it runs
 * before listeners on the content inside.
 */
function swallowClick(event: Event) {
  event.preventDefault()
  event.stopImmediatePropagation()
}

/** Only a `button` element honours "disabled"; any other has its clicks stopped before a link could follow them. */
function getDisabledAttributes({ disabled, isLoading, tag }: BaseButtonProps) {
  // Loading blocks clicks just as `disabled` does.
  if (!disabled && !isLoading) return {}
  return tag === Tag.BUTTON
    ? { disabled: true }
    : { disabled: true, 'aria-disabled': true, onClickCapture: swallowClick }
}

/** What the buttons of both families share. */
export function useBaseButton(props: BaseButtonProps, slots: ButtonSlots) {
  const mainTag = shallowRef<HTMLElement | ComponentPublicInstance>()
  const hasDefaultSlot = useSlotPresence(slots, 'default')
  const hasIconSlot = useSlotPresence(slots, 'icon')

  const hasText = computed(() => !!props.label || hasDefaultSlot.value)
  const computedAttributes = computed(() => getButtonTagAttributes(props))

  function focusOnElement() {
    // For a router link the reference holds a component instance, which is passed over here.
    if (mainTag.value instanceof HTMLElement) mainTag.value.focus()
  }

  onMounted(() => {
    if (props.isAutofocus) focusOnElement()
  })
  // A leave transition keeps the element for a moment. Its button is gone, and takes no second press.
  onBeforeUnmount(() => unrefElement(mainTag)?.addEventListener('click', swallowClick, { capture: true }))

  // `aria-busy` is undefined instead of false while nothing loads, so that Vue leaves the
  // attribute out.
  return {
    mainTag,
    rootComponent: computed(() => (props.tag === Tag.ROUTER_LINK ? RouterLink : props.tag)),
    rootAttributes: computed(() => ({
      ...computedAttributes.value,
      ...getDisabledAttributes(props),
      id: props.id,
      role: props.role,
      'aria-label': props.ariaLabel,
      'aria-busy': props.isLoading || undefined,
    })),
    computedAttributes,
    iconComponent: computed(() => getIconComponentForButton(props)),
    hasText,
    isIconOnly: computed(() => !hasText.value && (!!props.iconName || hasIconSlot.value)),
    isIconRight: computed(() => !!props.iconName && !!props.iconRight),
    focusOnElement,
  }
}
