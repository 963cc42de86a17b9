/** Where the MAX chip stands among the quick amounts. */
export enum FastMoneyMaxPosition {
  START = 'START',
  END = 'END',
}
