import { resolve } from 'node:path'
import type { UserConfig } from 'vite'

const PROJECT_ROOT = resolve(import.meta.dirname, '..')

/** The test pages are built with the same configuration, from roots of their own. */
export const isAppBuild = ({ root }: UserConfig) => resolve(root ?? '') === PROJECT_ROOT
