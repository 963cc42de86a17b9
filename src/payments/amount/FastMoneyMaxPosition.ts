/** Where the MAX chip stands among the quick amounts. */
export enum FastMoneyMaxPosition {
  START = 'start',
  END = 'end',
}
