/*
 * Builds the static addresses of the wheels' SVG pictures and WAV sounds from names that the types
 * restrict to known ones.
 */
import { getStaticAddress } from '@/kernel/media/getStaticAddress'

type Picture = 'frame' | 'emblem' | 'wheel' | 'hourglass' | 'prize' | 'pointer' | 'hub' | 'rim'

export const getWheelPicture = (name: Picture) => getStaticAddress(`wheels/${name}.svg`)

export const getWheelSound = (name: 'spin' | 'win') => getStaticAddress(`sounds/wheel-${name}.wav`)
