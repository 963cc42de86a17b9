/** In pixels, with padding and border. */
export interface ElementSize {
  height: number
  width: number
}
