import { getStaticAddress } from '@/kernel/media/getStaticAddress'

/** The address of a drawing in "public/advent/". */
export const getAdventPicture = (name: string) => getStaticAddress(`advent/${name}.svg`)

/** For the lobby's tab and the reward centre's card. */
export const getAdventNavigationPicture = () => getAdventPicture('navigation')
