import type { FormFieldOptions } from '@/forms/schema/FormUiSchema'

/** Judges by the extension, in any letter case. A field that names no types takes every file. */
export function isFileAllowed({ name }: Pick<File, 'name'>, fileTypes: FormFieldOptions['fileTypes']): boolean {
  const extensions = Object.keys(fileTypes ?? {})
  return (
    !extensions.length || extensions.some((extension) => name.toLowerCase().endsWith(`.${extension.toLowerCase()}`))
  )
}
