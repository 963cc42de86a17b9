// Installs the packages unless they are all there. Plain JavaScript: it runs before anything is installed.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const readJson = (path) => JSON.parse(readFileSync(path, 'utf8'))

const isComplete = Object.entries(readJson('package-lock.json').packages).every(
  ([path, { version, optional }]) =>
    !path || optional || (existsSync(`${path}/package.json`) && readJson(`${path}/package.json`).version === version),
)

if (!isComplete) {
  console.log('Installing packages…')
  const command = existsSync('node_modules') ? 'install' : 'ci'
  const { status } = spawnSync(`npm ${command} --include=dev --no-audit --no-fund --loglevel=error`, {
    stdio: 'inherit',
    shell: true,
  })
  process.exitCode = status ?? 1
}
