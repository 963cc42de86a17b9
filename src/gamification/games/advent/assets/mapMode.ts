export enum AdventMapMode {
  MOBILE = 'mobile',
  DESKTOP = 'desktop',
}

/** Matches no screen: the app has only the phone's layout. */
export const ADVENT_MAP_DESKTOP_MEDIA = 'not all'

export function detectAdventMapMode(): AdventMapMode {
  return matchMedia(ADVENT_MAP_DESKTOP_MEDIA).matches ? AdventMapMode.DESKTOP : AdventMapMode.MOBILE
}
