const BACKUP_FILLER_LENGTH = 5

/** The decoded text, or "" for anything that is not base64. */
export function decodeBase64Text(text?: string | null): string {
  try {
    return atob(text ?? '')
  } catch {
    return ''
  }
}

/** Reads the obscured form of the backup-domain tables and files: base64 after some filler characters. */
export function decodeBackupText(text: string, offset?: number): string {
  return decodeBase64Text(text.slice(offset || BACKUP_FILLER_LENGTH))
}
