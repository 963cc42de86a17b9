/** Nobody answers sooner to what they see, or taps again on purpose. */
export const REACTION_MS = 300

/** Whoever taps one spot again within this, where something else lay or the tap before came too soon, has not looked up yet. */
export const BURST_MS = 400

/** Nobody has read a sheet sooner that has come up over the page. */
export const READING_MS = 700

/** Whoever pressed on while the server thought has stopped once they pause for this long. */
export const PAUSE_MS = 1000

/** Two taps on one spot lie within this, in pixels. */
export const FINGER_WIDTH = 40
