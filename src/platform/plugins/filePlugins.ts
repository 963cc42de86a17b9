export interface ChosenFile {
  /** Where the `file` plugin can read it. */
  path?: string
  displayName: string
  mimeType: string
}

export interface FileChooserPlugin {
  /** `mimeTypes` is a comma-separated filter. Resolves with nothing when the customer cancels. */
  getFile(options: { mimeTypes: string }): Promise<ChosenFile | undefined>
}

export interface FilePlugin {
  /** The app's own folder, ending in a slash. */
  readonly dataDirectory: string
  readFile(path: string): Promise<Blob>
}
