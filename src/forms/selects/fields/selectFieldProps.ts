import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import type { BaseSelectProps } from '@/forms/selects/selectProps'

/** What the field works out by itself for the select inside it. */
type DerivedProps = 'selectedLabel' | 'hasError' | 'hasIconPrefix' | 'isEmpty' | 'controlAttrs'

export interface SingleSelectProps extends Omit<BaseSelectProps, DerivedProps>, InputHintProps {}

export interface SelectModalTexts {
  /** The title of the modal. */
  modalViewHeader?: string
  /** The placeholder of its search field. */
  searchLabel?: string
}

export interface SelectWithSearchProps extends SingleSelectProps, SelectModalTexts {}

export interface PhoneModalSelectProps extends BaseSelectProps, SelectModalTexts {
  /** How many options are rendered at a time. */
  itemsPerPage?: number
}
