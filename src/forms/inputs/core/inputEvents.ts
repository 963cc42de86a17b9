/**
 * Defines the event names of the inputs and the payloads that go with them. The enums serve the
 * code that emits, the interfaces type `emit`, and the two meet only through equal strings, so a
 * renamed value needs its interface key renamed too.
 */
export enum InputEventType {
  INPUT = 'input',
  CHANGE = 'change',
  FOCUS = 'focus',
  BLUR = 'blur',
  SUBMIT = 'submit',
}

export enum CustomInputEventType {
  FILLED = 'filled',
  CLEAR = 'clear',
  ICON_PREFIX_CLICK = 'icon-prefix-click',
  ICON_SUFFIX_CLICK = 'icon-suffix-click',
  SUFFIX_BUTTON_CLICK = 'suffix-button-click',
  HINT_LINK_CLICKED = 'hint-link-clicked',
}

/** The events that an input passes on from its element. */
export enum NativeInputEventType {
  MOUSEDOWN = 'mousedown',
  CLICK = 'click',
  KEYDOWN = 'keydown',
  MOUSEOVER = 'mouseover',
  MOUSELEAVE = 'mouseleave',
  PASTE = 'paste',
}

/** How a control reports its value. */
export interface InputValueEvent<Value = string> {
  /**
   * Shaped like a DOM event's target, so a handler can read `target.name` and `target.value` as it
   * would from a native input.
   */
  target: { name: string; value: Value }
}

export interface BaseInputEvents<Payload = InputValueEvent> {
  input: [event: Payload]
  change: [event: Payload]
  focus: [event: Payload]
  blur: [event: Payload]
}

export interface NativeInputEvents {
  mousedown: [event: MouseEvent]
  click: [event: MouseEvent]
  keydown: [event: KeyboardEvent]
  mouseover: [event: MouseEvent]
  mouseleave: [event: MouseEvent]
  paste: [event: ClipboardEvent]
}

export interface InputIconEvents {
  'icon-prefix-click': []
  'icon-suffix-click': []
  'suffix-button-click': []
}

export interface InputFilledEvents {
  filled: []
}
