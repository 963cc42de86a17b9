export interface VSelectOption {
  label: string
  /** Unique within a list. */
  value: string
}
