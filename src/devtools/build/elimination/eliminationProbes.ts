/*
 * Shows which guarded code the build removed and which it kept. Each probe function guards a
 * marker string in a different way, and String() takes the function's text as it runs in the page.
 * A marker found in that text means the branch survived; one that is gone means it was eliminated.
 * The list pairs each text with its marker, so both must change together.
 */
import { computed, ref } from 'vue'

const isFlagOn = import.meta.env.UI_APP_PROBE === '1'
const flagRef = ref(import.meta.env.UI_APP_PROBE === '1')

/** Payments through the national identification service. */
export const isTsupisEnabled = import.meta.env.UI_APP_FEATURE_TSUPIS === 'enabled'

// Each probe writes its marker itself, and over several lines: what the build left of both is read from its text.

function probeFlag() {
  // Returns the bare expression, so the function's text shows what the build put in its place.
  return import.meta.env.UI_APP_PROBE
}

function probeInline(isAsked: boolean) {
  // isAsked is known only at the call, so with the flag on the condition cannot fold to true and
  // the branch stays conditional. With the flag off the whole condition is false whatever isAsked
  // is.
  if (import.meta.env.UI_APP_PROBE === '1' && isAsked) return '__DCE_INLINE__'
  return undefined
}

function probeConst(isAsked: boolean) {
  if (isFlagOn && isAsked) return '__DCE_CONST__'
  return undefined
}

function probeRef(isAsked: boolean) {
  // The value is read through the ref at run time, so the marker is expected to stay even when the
  // flag is off.
  if (flagRef.value && isAsked) return '__DCE_REF__'
  return undefined
}

function probeComputed() {
  // Takes no argument, since it also serves as the getter of computedProbeValue.
  if (import.meta.env.UI_APP_PROBE === '1') return '__DCE_COMPUTED__'
  return undefined
}

function probeControl(isAsked: boolean) {
  if (isAsked) return '__DCE_CONTROL__'
  return undefined
}

function probeTsupisConst() {
  // The address is known only at run time, so the const is the only part that the build can
  // settle.
  if (isTsupisEnabled && location.href.includes('tsupis')) return '__DCE_TSUPIS_CONST_ENABLED__'
  return undefined
}

function probeTsupisConstNegated() {
  if (!isTsupisEnabled) return '__DCE_TSUPIS_CONST_DISABLED__'
  return undefined
}

export interface EliminationProbe {
  id: number
  /** How the code is guarded. */
  shape: string
  /**
   * For the last two probes the note assumes a build where the TSUPIS feature is not enabled;
   * enabling it swaps their outcomes.
   */
  note: string
  /** What the function returns when its guard holds. */
  marker: string
  /** The function as the build delivered it. */
  source: string
}

/**
 * Wraps the very function whose text is listed below, so value and text describe the same code.
 */
export const computedProbeValue = computed(probeComputed)

export const flagProbeSource = String(probeFlag)
export const controlProbeSource = String(probeControl)

export const eliminationProbes: readonly EliminationProbe[] = [
  {
    id: 1,
    shape: 'flags inline in the condition',
    note: 'shape used before the flag-hoisting refactor',
    marker: '__DCE_INLINE__',
    source: String(probeInline),
  },
  {
    id: 2,
    shape: 'flags hoisted to a build-time const',
    note: 'the const keeps its literal value, so the guard still folds',
    marker: '__DCE_CONST__',
    source: String(probeConst),
  },
  {
    id: 3,
    shape: 'flag resolved into a ref, branch reads its value',
    note: "the build cannot see through the ref's getter",
    marker: '__DCE_REF__',
    source: String(probeRef),
  },
  {
    id: 4,
    shape: 'flag read inside a computed getter',
    note: 'the reactive wrapper does not decide folding, the getter body does',
    marker: '__DCE_COMPUTED__',
    source: String(probeComputed),
  },
  {
    id: 5,
    shape: 'control - no flag at all',
    note: 'must always survive, otherwise the probes are being dropped',
    marker: '__DCE_CONTROL__',
    source: controlProbeSource,
  },
  {
    id: 6,
    shape: 'module-scope TSUPIS const with a URL guard',
    note: 'expected: eliminated',
    marker: '__DCE_TSUPIS_CONST_ENABLED__',
    source: String(probeTsupisConst),
  },
  {
    id: 7,
    shape: 'negated module-scope TSUPIS const',
    note: 'expected: survived',
    marker: '__DCE_TSUPIS_CONST_DISABLED__',
    source: String(probeTsupisConstNegated),
  },
]
