/**
 * Lists the looks of a token button once, and derives the types from them.
 */
export const TOKEN_BUTTON_KINDS = ['primary', 'secondary', 'ghost'] as const
export const TOKEN_BUTTON_SIZES = ['large', 'medium', 'small'] as const

export type TokenButtonKind = (typeof TOKEN_BUTTON_KINDS)[number]
export type TokenButtonSize = (typeof TOKEN_BUTTON_SIZES)[number]
