/*
 * Makes up players from a number alone, so the same number gives the same name, face and
 * background wherever it is used.
 */
import type { AvatarFields } from '@/api/types/common'
import { paletteOf } from '@backend/casino/pictures/palettes'
import type { World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { cutOutOf, type Drawing } from './pictures'

const FIRST_WORDS = ['Night', 'Lucky', 'Silver', 'Misty', 'Rapid', 'Quiet', 'Amber', 'Polar']
/**
 * The lengths 8 and 7 share no factor, so stepping through both lists gives 56 different names;
 * index 8 is "NightFox". Lists with a common factor would repeat names.
 */
const SECOND_WORDS = ['Owl', 'Fox', 'Comet', 'Badger', 'Heron', 'Lynx', 'Moth']
const FACES: Drawing[] = ['rocket', 'moon', 'clover', 'planet', 'flame', 'gem', 'anchor', 'star', 'dice']

/** The invented players of boards and draws. The first is "NightOwl". */
export const RIVAL_NAMES = Array.from(
  { length: FIRST_WORDS.length * SECOND_WORDS.length },
  (_, index) => itemAt(FIRST_WORDS, index % FIRST_WORDS.length) + itemAt(SECOND_WORDS, index % SECOND_WORDS.length),
)

export function rivalOf(world: World, number: number): { name: string; avatar: AvatarFields } {
  // Numbers from 56 on start again, so 57 is the same player as 1.
  const index = number % RIVAL_NAMES.length
  const face = itemAt(FACES, index % FACES.length)
  const avatar = {
    image: cutOutOf(world, face, index),
    background: paletteOf(index).deep,
    name: face,
    isDefault: false,
  }
  return { name: itemAt(RIVAL_NAMES, index), avatar }
}
