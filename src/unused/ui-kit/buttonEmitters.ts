/*
 * Lets a button wrapper re-emit native events as its own, through one object of listeners typed by
 * a shared event map.
 */
import type { EmitFn } from 'vue'

/**
 * Each entry is the tuple of arguments for emit. A new event needs a handler below as well: the
 * returned object's type is inferred, so TypeScript does not report one that is missing.
 */
export type ButtonEvents = {
  click: [event: MouseEvent]
  keydown: [event: KeyboardEvent]
  mousedown: [event: MouseEvent]
  mouseenter: [event: MouseEvent]
  mouseleave: [event: MouseEvent]
  touchstart: [event: TouchEvent]
  touchend: [event: TouchEvent]
  touchcancel: [event: TouchEvent]
  focus: [event: FocusEvent]
  blur: [event: FocusEvent]
}

/** Handlers for `v-on` that pass each event of a button on under its own name. */
export function buttonEmitters(emit: EmitFn<ButtonEvents>) {
  // The keys must be DOM event names, since v-on registers each handler under its key.
  return {
    click: (event: MouseEvent) => emit('click', event),
    keydown: (event: KeyboardEvent) => emit('keydown', event),
    mousedown: (event: MouseEvent) => emit('mousedown', event),
    mouseenter: (event: MouseEvent) => emit('mouseenter', event),
    mouseleave: (event: MouseEvent) => emit('mouseleave', event),
    touchstart: (event: TouchEvent) => emit('touchstart', event),
    touchend: (event: TouchEvent) => emit('touchend', event),
    touchcancel: (event: TouchEvent) => emit('touchcancel', event),
    focus: (event: FocusEvent) => emit('focus', event),
    blur: (event: FocusEvent) => emit('blur', event),
  }
}
