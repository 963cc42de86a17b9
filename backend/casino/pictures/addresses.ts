import type { World } from '@backend/core/world'

export const PICTURES_PATH = '/cdn/casino'

/** `name` is a path of `routes.ts`, without the ending. */
export const casinoPicture = ({ origins }: World, name: string) => ({
  src: `${origins.first}${PICTURES_PATH}/${name}.svg`,
})
