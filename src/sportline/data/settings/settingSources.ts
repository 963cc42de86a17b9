import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { SiteConfig } from '@/api/site-config/siteConfig'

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
