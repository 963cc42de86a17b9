import { beforeEach, expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { createFileStandIns } from '@/platform/browser/fileStandIns'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import type { HttpPlugin } from '@/platform/plugins/networkPlugins'
import { installFakeShell } from '@testing/installFakeShell'
import { downloadFile } from './downloadFile'
import { getFile } from './getFile'

beforeEach(() => {
  for (const level of ['info', 'error'] as const) vi.spyOn(logger, level).mockImplementation(() => {})
})

test.each([
  { answer: () => Promise.resolve(undefined), message: 'Chooser result: cancelled' },
  { answer: () => Promise.reject(new Error('denied')), message: 'Failed to get file from chooser: denied' },
])('a chooser that gives no file fails with "$message"', async ({ answer, message }) => {
  installFakeShell({ plugins: { fileChooser: { getFile: answer } } })
  await expect(getFile()).rejects.toThrow(message)
})

test('a chosen file keeps its content when the shell has replaced the global File', async () => {
  vi.stubGlobal('FileNative', File)
  vi.stubGlobal('File', class {})
  installFakeShell({
    plugins: {
      fileChooser: { getFile: async () => ({ path: 'chosen', displayName: 'scan.png', mimeType: 'image/png' }) },
      file: { dataDirectory: '', readFile: async () => new Blob(['four']) },
    },
  })
  const { name, type, size } = await getFile()
  expect([name, type, size]).toEqual(['scan.png', 'image/png', 4])
})

test('a download lands in the folder of the app under its bare name, and a failure rejects', async () => {
  const download = vi.fn<HttpPlugin['downloadFile']>((url, _params, _headers, _path, success, failure) =>
    url.includes('gone') ? failure({ error: 'Not found' }) : success(),
  )
  installFakeShell({ plugins: { ...createFileStandIns(), http: { ...createHttpStandIn(), downloadFile: download } } })

  await downloadFile({ url: 'https://files.test/a/scan.png?next=/../../keys' })
  expect(download.mock.calls[0]?.[3]).toBe('downloads/scan.png')
  await expect(downloadFile({ url: 'https://files.test/gone.png' })).rejects.toThrow('Not found')
})
