import { computed } from 'vue'
import { escapeRegExp } from '@/kernel/text/regExps'
import type { Tag } from '@/vocabulary/Tag'

export interface HighlightedTextProps {
  /** The text to show. */
  text?: string
  /** What to mark, literally and in any letter case. */
  query?: string
  /** Marks each word of the query on its own. */
  exploded?: boolean
  /** The element around the text. */
  rootTag?: Tag
}

export function getParsedQueryString(query: string, exploded = false): string {
  const escaped = escapeRegExp(query)
  return exploded ? escaped.split(' ').filter(Boolean).join('|') : escaped
}

/** The text in pieces, each occurrence of the pattern a piece of its own. */
export function getTextSplitedByQuery(text: string, pattern: string): string[] {
  return pattern ? text.split(new RegExp(`(${pattern})`, 'i')).filter(Boolean) : [text]
}

export function isMatchedSubstring(piece: string, pattern: string): boolean {
  return !!pattern && new RegExp(`^(?:${pattern})$`, 'i').test(piece)
}

export function useHighlightedText(props: HighlightedTextProps) {
  const pieces = computed(() => {
    const pattern = getParsedQueryString(props.query ?? '', props.exploded)
    return getTextSplitedByQuery(props.text ?? '', pattern).map((text) => ({
      text,
      isHighlighted: isMatchedSubstring(text, pattern),
    }))
  })

  return { pieces }
}
