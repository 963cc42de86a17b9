import { defineState, type World } from '@backend/core/world'

/** Changes are always the whole list, so a tag says only that we gave it out, and serves for any list. */
const useVersionTags = defineState(() => ({ oldest: 1, newest: 0 }))

export const issueVersionTag = (world: World) => `v${++useVersionTags(world).newest}`

export function isKnownVersionTag(world: World, tag = ''): boolean {
  const { oldest, newest } = useVersionTags(world)
  const number = Number(/^v(\d+)$/.exec(tag)?.[1])
  return number >= oldest && number <= newest
}

export function forgetVersionTags(world: World): void {
  const tags = useVersionTags(world)
  tags.oldest = tags.newest + 1
}
