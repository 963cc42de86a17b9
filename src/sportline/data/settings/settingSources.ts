import { computed, type ComputedRef, type MaybeRefOrGetter, toValue } from 'vue'
import type { SiteConfig } from '@/api/site-config/siteConfig'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'

export type BlockSource<Name extends keyof SiteConfig> = MaybeRefOrGetter<SiteConfig[Name]>

export interface SportlineBlockSource {
  sportlineBlock: BlockSource<'sportLine'>
}

type SwitchName<Block> = {
  [Name in keyof Block]-?: Block[Name] extends boolean | undefined ? Name : never
}[keyof Block]

/** Reads the switches of a block of the site configuration, each off unless it is set. */
export function switchesOf<Block extends object>(block: MaybeRefOrGetter<Block | undefined>) {
  return (name: SwitchName<Block>) => computed(() => toValue(block)?.[name] === true)
}

/** A computed that stays the same record while its content is equal, and so wakes nobody and empties no cache. */
export function computedByContent<Data>(read: () => Data): ComputedRef<Data> {
  return computed<Data>((previous) => reuseUnchanged(previous, read()))
}
