import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import type { FileTypes } from './fileNames'

export interface SingleFileEvent {
  target: { files: readonly File[] | null; name: string }
}

export interface MultipleFileEvent {
  /** `selectedIndex` is the item that the event is about; past the end, it names an item that has gone. */
  target: { files: readonly File[]; selectedIndex: number; name: string }
}

export interface FileInputEvents<Payload> {
  change: [event: Payload]
  focus: [event: Payload]
  blur: [event: Payload]
}

/** One text a file. */
export type FileErrors = readonly (string | undefined)[]

interface FileFieldProps {
  label?: string
  /** Shown while no file is chosen. */
  placeholder?: string
  isLarge?: boolean
  /** Takes the focus when it is or becomes true. */
  autofocus?: boolean
}

export interface FileSingleInputProps extends FileFieldProps, InputHintProps {
  /** The name in the emitted records. */
  name?: string
  /** The name of the chosen file. */
  fileName?: string
  /** Takes no input and shows a lock. */
  disabled?: boolean
  /** Shows why the chooser gave no file. */
  showDebugError?: boolean
}

export interface FileListProps {
  /** The name in the emitted records. */
  name?: string
  /** The accepted extensions. */
  fileTypes?: FileTypes
  /** The most files. */
  max?: number
}

export interface FileMultipleInputProps
  extends FileListProps, FileFieldProps, Omit<InputHintProps, 'error' | 'errorRight'> {
  /** The errors of the files, or one of the field as a whole. */
  error?: FileErrors | string
  /** The same, at the right. */
  errorRight?: FileErrors | string
}

export interface FileDragAndDropInputProps extends FileListProps, InputHintProps {
  /** The errors of the files. */
  formErrors?: FileErrors
}
