/*
 * Makes sure that there is a browser for the tests, trying the cheapest way first and failing only
 * when every way has failed.
 */
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { findChromium, HEADLESS_SHELL } from '../e2e/support/chromium'
import { PLAYWRIGHT } from './support/steps'

function run(program: string, ...args: string[]): boolean {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  // A program that cannot be started has the status null, which counts as failure too.
  return spawnSync(program, args, { stdio: 'inherit', env }).status === 0
}

/**
 * Needs root; where getuid does not exist, as on Windows, this is false at once.
 */
function installDebianPackage(): boolean {
  return (
    process.getuid?.() === 0 &&
    run('apt-get', 'update', '-qq') &&
    run('apt-get', 'install', '-qq', '--yes', '--no-install-recommends', HEADLESS_SHELL)
  )
}

const hasAny = () => Boolean(findChromium()) || existsSync(chromium.executablePath())
// A whole browser does, too, but takes a third more processor time.
const isEnough = process.env.CI ? Boolean(findChromium()?.includes(HEADLESS_SHELL)) : hasAny()
// The order matters: under CI another browser is accepted only after the package has failed, and
// Playwright's download comes last.
if (!isEnough && !installDebianPackage() && !hasAny() && !run(process.execPath, PLAYWRIGHT, 'install', 'chromium')) {
  console.error('Chromium could not be installed. Name one with the CHROMIUM_PATH setting.')
  process.exitCode = 1
}
