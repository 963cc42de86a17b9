/** "default" is a quiet fill for any layer, "dark" is for pictures. */
export type BadgeBackground = 'default' | 'dark' | 'transparent'

/** In pixels. */
export type BadgeHeight = '14' | '16'

/** "default" takes the colour of the surrounding text; the other two are the fire gradient. */
export type HighestOddsIconColor = 'default' | 'gradient' | 'highlight'
