/*
 * Builds the addresses of the box and gem pictures from the CDN address in the root store, a fixed
 * folder and a name made of the box type and, for gems, the reward type.
 */
import type { ImageSource } from '@/ui-kit/images/imageSource'
import { useRootStore } from '@/stores/root/useRootStore'

/** The folder of the pictures on the image host. */
export const getImageHashPath = () => 'KQTNVRDC'

/** The addresses of one picture, from its path without an extension. */
export function getImageProps(path: string): ImageSource & { alt: string } {
  return {
    alt: '',
    src: `${path}.png`,
    x1: `${path}@x1.png`,
    x2: `${path}@x2.png`,
    x3: `${path}@x3.png`,
    x1webp: `${path}@x1.webp`,
    x2webp: `${path}@x2.webp`,
    x3webp: `${path}@x3.webp`,
  }
}

export function useLootboxPictures() {
  const root = useRootStore()
  // One trailing slash is dropped from the CDN address, so that the join does not double it.
  const getPath = (name: string) => `${root.imageCdnUrl.replace(/\/$/, '')}/${getImageHashPath()}/images/${name}`
  // Lower case is applied here for all callers: the type GOLD gives lbox-v2-gold.
  const getSource = (name: string) => getImageProps(getPath(name.toLowerCase()))

  return {
    getUnknownBox: () => getPath('lbox-v2-unknown.png'),
    getClosedBox: (type: string) => getSource(`lbox-v2-${type}`),
    getOpenBox: (type: string) => getSource(`lbox-v2-${type}-open`),
    getGem: (type: string, rewardType: string) => getSource(`lbox-gem-v2-${type}-${rewardType}`),
  }
}
