/** The commit that this build was made from, if the build named one. */
export function getBuildGitCommit(): string {
  return globalThis.__appGitCommit ?? ''
}
