/** Virtual sports. Not part of `CommonIconName`. */
export const VirtualSportIconName = {
  SPORT_VIRTUAL_SOCCER_V2: 'sport-virtualsoccerv2',
  SPORT_VIRTUAL_BASKETBALL: 'sport-virtualbasketball',
  SPORT_VIRTUAL_TENNIS: 'sport-virtualtennis',
  SPORT_VIRTUAL_TENNIS_IN_PLAY: 'sport-virtualtennisinplay',
  SPORT_VIRTUAL_CRICKET: 'sport-virtualcricket',
} as const

/**
 * Derived from the table, so a new entry joins by itself. Without as const there, this would be
 * plain string.
 */
export type VirtualSportIconName = (typeof VirtualSportIconName)[keyof typeof VirtualSportIconName]
