export const IMAGE_LOAD_ERROR_PREFIX = 'Unable to load image:'

/** Addresses are used as they come, so the base plays no part. */
export function loadImage(_base: string | undefined, url: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    try {
      const image = document.createElement('img')
      image.addEventListener('load', () => resolve(image))
      image.addEventListener('error', () => reject(new Error(`${IMAGE_LOAD_ERROR_PREFIX} ${url}`)))
      image.src = url
    } catch (error) {
      reject(new Error(`Failed to load image: ${String(error)}`))
    }
  })
}
