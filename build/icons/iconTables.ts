/*
 * Collects the icon name tables for two uses: a flat list of names to draw, and a lookup by table
 * name that replaces member reads in compiled code with their quoted texts.
 */
import { AlertIconName } from '../../src/vocabulary/icons/AlertIconName.ts'
import { CasinoIconName } from '../../src/vocabulary/icons/CasinoIconName.ts'
import { CoinIconName } from '../../src/vocabulary/icons/CoinIconName.ts'
import { CommonIconName } from '../../src/vocabulary/icons/CommonIconName.ts'
import { EsportIconName } from '../../src/vocabulary/icons/EsportIconName.ts'
import { LegacyIconName } from '../../src/vocabulary/icons/LegacyIconName.ts'
import { SocialIconName } from '../../src/vocabulary/icons/SocialIconName.ts'
import { SportIconName } from '../../src/vocabulary/icons/SportIconName.ts'
import { SystemIconName } from '../../src/vocabulary/icons/SystemIconName.ts'
import { VirtualSportIconName } from '../../src/vocabulary/icons/VirtualSportIconName.ts'

const families = {
  LegacyIconName,
  SystemIconName,
  SportIconName,
  EsportIconName,
  CoinIconName,
  SocialIconName,
  CasinoIconName,
  VirtualSportIconName,
}

/**
 * CommonIconName and AlertIconName are not among the families, so a name that stands only in one
 * of them is missing from this list.
 */
export const allIconNames: string[] = Object.values(families).flatMap((table) => Object.values(table))

const tables: Record<string, Record<string, string | undefined> | undefined> = {
  ...families,
  CommonIconName,
  AlertIconName,
}

// A compiled template reads an import through `unref`, which hides the member from the bundler.
const TABLE_MEMBER = /(?<![\w$]|[^.]\.)(?:_?unref\((\w+IconName)\)|(\w+IconName))\.([A-Z0-9_]+)\b/g

/** Replaces `CommonIconName.CROSS` and the like by their texts. Every column stays put, so source maps hold. */
export function inlineIconNames(code: string): string {
  // `CommonIconName.CROSS` is 20 characters long and `"cross"` is 7, so 13 spaces follow it. An
  // unknown table or member returns the match unchanged.
  return code.replace(TABLE_MEMBER, (member, templateTable: string | undefined, table: string, key: string) => {
    const name = tables[templateTable ?? table]?.[key]
    return name ? `"${name}"`.padEnd(member.length) : member
  })
}
