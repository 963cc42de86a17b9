import { getGroupedKey, getGroupedKeys, type KeyGroup } from './keyGroups'
import { MISSING_TEXT } from './translator'
import { useI18n } from './useI18n'

/** Translates a member of a family of keys. The texts are those of the moment of this call. */
export function useDynamicTranslation(): (group: KeyGroup, member: string) => string {
  const { $t } = useI18n()
  const texts = new Map(getGroupedKeys().map((key) => [key, $t(key)]))

  return (group, member) => {
    const text = texts.get(getGroupedKey(group, member))
    if (text === undefined) console.warn(`[useDynamicTranslation] translation for ${group} + ${member} is not found`)
    return text ?? MISSING_TEXT
  }
}
