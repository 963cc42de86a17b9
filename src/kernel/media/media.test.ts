/*
 * Checks the media helpers with literal inputs and faked globals. `File` and `navigator` are
 * replaced before the helpers are called. A shared `stop` spy counts how often a camera track is
 * released.
 */
import { expect, test, vi } from 'vitest'
import { getAssetsByName, getNavigationItemIconLocation } from './assets'
import { FileUtils, isFile } from './FileUtils'
import { MediaUtils } from './MediaUtils'

test('file names are taken apart', () => {
  expect(['scan.v2.pdf', 'scan'].map(FileUtils.extension)).toEqual(['pdf', ''])
  expect(FileUtils.fileNameFromSrc('https://cdn.test/a@b/logo@2x.png')).toBe('logo')
  expect(getAssetsByName({ './flags/en.round.svg': 1 })).toEqual({ 'en.round': 1 })
})

test("a blob becomes a real file even when the shell has replaced the page's File", () => {
  vi.stubGlobal('FileNative', File)
  vi.stubGlobal('File', Object)
  const file = FileUtils.blobToFile(new Blob(['abc']), 'selfie.png')
  expect([isFile(file), file.name, file.size, file.type]).toEqual([true, 'selfie.png', 3, 'image/png'])
})

test.each([
  { url: '/icons/{theme}/live.svg', location: 'https://cdn.test/icons/dark/live.svg' },
  { url: 'https://other.test/{theme}.svg', location: 'https://other.test/{theme}.svg' },
  { url: '', location: undefined },
])('the menu icon "$url" lies at $location', ({ url, location }) => {
  // "DARK" is lowered to "dark", and the leading slash is dropped so that the base's own slash is
  // not doubled.
  expect(getNavigationItemIconLocation(url, 'DARK', 'https://cdn.test/')).toBe(location)
})

test('the camera is asked for once, again after a refusal, and never left on after a stop', async () => {
  const stop = vi.fn()
  const getUserMedia = vi.fn(async () => ({ getTracks: () => [{ stop }] })).mockRejectedValueOnce(new Error('denied'))
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } })
  const media = new MediaUtils()

  await expect(media.getStream()).rejects.toThrow('denied')
  await Promise.all([media.getStream(), media.getStream()])
  media.stopStream()
  // One refused request plus one shared by the two simultaneous callers makes two; their common
  // stream is stopped once.
  expect([getUserMedia.mock.calls.length, stop.mock.calls.length]).toEqual([2, 1])

  // The stop comes before the stream has arrived, so its track has to be stopped on arrival.
  const late = media.getStream()
  media.stopStream()
  await late
  expect(stop).toHaveBeenCalledTimes(2)
})
