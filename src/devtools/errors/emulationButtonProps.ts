import { actionButtonProps } from '@/devtools/shared/actionButtonProps'
import { ButtonKind } from '@/vocabulary/ButtonKind'

/** The look of a button that makes the application fail. */
export const emulationButtonProps = { ...actionButtonProps, kind: ButtonKind.RED }
