/** Where a turnable icon points; east is the drawing unturned. */
export enum IconDirection {
  NORTH = 'north',
  EAST = 'east',
  SOUTH = 'south',
  WEST = 'west',
  UP = NORTH,
  RIGHT = EAST,
  DOWN = SOUTH,
  LEFT = WEST,
}
