/*
 * Wraps a component's `emit` in small functions, one per event, so that a template or an inner
 * input can be given a ready handler. Event names come from the enums, whose values must match the
 * keys of the event interfaces. No state is kept; every call goes straight to `emit`.
 */
import type { EmitFn } from 'vue'
import {
  CustomInputEventType,
  InputEventType,
  NativeInputEventType,
  type BaseInputEvents,
  type InputFilledEvents,
  type InputIconEvents,
  type InputValueEvent,
  type NativeInputEvents,
} from './inputEvents'

/** Passes the four value events of an inner input up unchanged; `listeners` is all of them, for `v-on`. */
export function useBaseInputEvents<Payload = InputValueEvent>(emit: EmitFn<BaseInputEvents<NoInfer<Payload>>>) {
  // `NoInfer` keeps `Payload` from being read off `emit`, so a caller whose events carry something
  // other than an `InputValueEvent` names the type itself.
  const emitInput = (event: Payload) => emit(InputEventType.INPUT, event)
  const emitChange = (event: Payload) => emit(InputEventType.CHANGE, event)
  const emitFocus = (event: Payload) => emit(InputEventType.FOCUS, event)
  const emitBlur = (event: Payload) => emit(InputEventType.BLUR, event)
  const listeners = { input: emitInput, change: emitChange, focus: emitFocus, blur: emitBlur }

  return { emitInput, emitChange, emitFocus, emitBlur, listeners }
}

/**
 * The owner's handler runs synchronously with the same event object, so its `preventDefault()`
 * still takes effect.
 */
export function useNativeInputEmits(emit: EmitFn<NativeInputEvents>) {
  return {
    emitMousedown: (event: MouseEvent) => emit(NativeInputEventType.MOUSEDOWN, event),
    emitClick: (event: MouseEvent) => emit(NativeInputEventType.CLICK, event),
    emitKeydown: (event: KeyboardEvent) => emit(NativeInputEventType.KEYDOWN, event),
    emitMouseover: (event: MouseEvent) => emit(NativeInputEventType.MOUSEOVER, event),
    emitMouseleave: (event: MouseEvent) => emit(NativeInputEventType.MOUSELEAVE, event),
    emitPaste: (event: ClipboardEvent) => emit(NativeInputEventType.PASTE, event),
  }
}

export function useInputIconEmits(emit: EmitFn<InputIconEvents>) {
  return {
    emitIconPrefixClick: () => emit(CustomInputEventType.ICON_PREFIX_CLICK),
    emitIconSuffixClick: () => emit(CustomInputEventType.ICON_SUFFIX_CLICK),
    emitSuffixButtonClick: () => emit(CustomInputEventType.SUFFIX_BUTTON_CLICK),
  }
}

/**
 * "filled" carries no value, so the owner must already have it from an earlier event.
 */
export function useInputFilledEmit(emit: EmitFn<InputFilledEvents>) {
  return { emitFilled: () => emit(CustomInputEventType.FILLED) }
}
