// Written by the head scripts of index.html, before any module runs.

/** Eight hex digits. */
declare var __appGitCommit: string
/** The page runs in a frame that has ended, and the application around it goes on. */
declare var __isFramedEnd: boolean
declare var onThemeChange: () => void
declare var __staticToCdn: (fileName: string) => string
/** Set by a host that serves the static files from elsewhere. */
declare var __public_path__: string | undefined
/** The page of a failed start, which covers the splash until it is hidden again. */
declare var __startFailure: { show(): void; hide(): void }
