import { computed } from 'vue'
import type { BaseInputProps, InputIconProps } from '@/forms/inputs/core/inputProps'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import { createUniqueId } from '@/kernel/values/identifiers'

export interface SuggestEmailInputProps
  extends BaseInputProps, InputHintProps, Pick<InputIconProps, 'prefixIconName' | 'suffixIconName'> {
  /** The domains to offer, in this order. */
  suggestion?: readonly string[]
}

/** What stands before the first at sign; empty until one is typed. */
export function getEmailValue(text: string): string {
  return text.slice(0, Math.max(0, text.indexOf('@')))
}

export function useSuggestEmail(props: SuggestEmailInputProps) {
  const listId = computed(() => `${createUniqueId(props.name ?? 'email')}-list`)

  function getOffers(text: string): string[] {
    const localPart = getEmailValue(text)
    return localPart ? (props.suggestion ?? []).map((domain) => `${localPart}@${domain}`) : []
  }

  return { listId, getOffers }
}
