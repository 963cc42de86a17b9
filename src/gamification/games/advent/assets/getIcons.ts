/*
 * Resolves the addresses of the calendar's icons once, when the module loads, so each call of the
 * getter returns the same object.
 */
import { getAdventPicture } from './getAdventPicture'

const icon = (name: string) => getAdventPicture(`icons/${name}`)

const ICONS = {
  calendar: icon('calendar'),
  check: icon('check'),
  checkPrize: icon('check-prize'),
  checkSmall: icon('check-small'),
  gift: icon('gift'),
  home: icon('home'),
  info: icon('info'),
  closeGlass: icon('close-glass'),
  closeWhite: icon('close-white'),
}

export const getIcons = () => ICONS
