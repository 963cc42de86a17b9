/**
 * Holds string constants for inputs; the first two enums carry HTML's `type` and `inputmode`
 * values, so their spelling must stay.
 */
export enum TextInputTypes {
  TEXT = 'text',
  NUMBER = 'number',
  TEL = 'tel',
  HIDDEN = 'hidden',
  EMAIL = 'email',
  PASSWORD = 'password',
}

/** The keyboard that an input asks for. */
export enum InputMode {
  NONE = 'none',
  TEXT = 'text',
  DECIMAL = 'decimal',
  NUMERIC = 'numeric',
  TEL = 'tel',
  SEARCH = 'search',
  EMAIL = 'email',
  URL = 'url',
}

export enum InputFileTypes {
  Image = 'Image',
  Video = 'Video',
  Pdf = 'Pdf',
  Other = 'Other',
}
