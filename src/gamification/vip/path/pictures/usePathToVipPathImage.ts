export enum PathToVipImageFolder {
  BENEFITS = 'benefits',
  HEADER = 'header',
  TELEGRAM = 'telegram',
}

const PICTURES = import.meta.glob<string>('./*/*.svg', { eager: true, query: '?url', import: 'default' })

/** Each drawing suits both themes. The address is empty when there is none. */
export function usePathToVipPathImage(folder: PathToVipImageFolder, name: string) {
  return { pathImage: PICTURES[`./${folder}/${name.toLowerCase()}.svg`] ?? '' }
}
