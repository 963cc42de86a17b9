import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { ButtonKind } from '@/vocabulary/ButtonKind'

/** The look of a button that does something in a tab: `<VButton v-bind="actionButtonProps" />`. */
export const actionButtonProps = { kind: ButtonKind.PRIMARY, height: ButtonHeight.SMALL, fullWidth: true }
