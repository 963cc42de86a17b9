/*
 * Picks the phone picture that goes with the dark or light look.
 */
import darkPhone from '@/gamification/vip/landings/pictures/mobile-dark.svg'
import lightPhone from '@/gamification/vip/landings/pictures/mobile-light.svg'

export const getPhonePicture = (isDark: boolean) => (isDark ? darkPhone : lightPhone)
