/** Where the landing's buttons and outside links scroll to. */
export const FAST_TRACK_ELEMENT_ID = 'fast-track'
export const ADVANTAGES_ELEMENT_ID = 'landing-advantages'
