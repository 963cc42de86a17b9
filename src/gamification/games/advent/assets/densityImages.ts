import { getAdventPicture } from './getAdventPicture'

/** A picture's addresses for 1x, 2x and 3x. */
export type DensityList = readonly string[]

/** A drawing serves every density, so whatever shows it must give it its size. */
export const drawingAtAllDensities = (name: string): DensityList =>
  Array.from({ length: 3 }, () => getAdventPicture(name))

export function buildDensitySrcSet(images: DensityList): string {
  return images.map((address, index) => `${address} ${index + 1}x`).join(', ')
}

export function selectDensityImage(images: DensityList, pixelRatio: number): string {
  return images[Math.min(Math.max(Math.floor(pixelRatio), 1), images.length) - 1] ?? ''
}
