/*
 * Mounts the drop area and works it from outside, by drops, clicks and new props, then checks the
 * emitted changes, the tiles and the errors. Reading a file and confirming a removal are both
 * asynchronous, so the tests wait for their results.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import FileDragAndDropInput from './FileDragAndDropInput.vue'
import type { MultipleFileEvent } from './fileInputProps'
import { getShortenFileName, splitFileName } from './fileNames'

/**
 * This must equal the name that `readFileContent` turns into a failure on load.
 */
const UNREADABLE = 'b5c0cf02-9d4c-4408-8b87-23378a834f7c.png'

beforeEach(async () => void (await setUpApp()))

/**
 * Logs each change as `index:name`. The name stays empty when the index lies past the end of the
 * list, which is how a vacated place is reported.
 */
function mountArea(max?: number) {
  const changes: string[] = []
  const onChange = ({ target: { files, selectedIndex } }: MultipleFileEvent) =>
    changes.push(`${selectedIndex}:${files[selectedIndex]?.name ?? ''}`)
  const area = mount(FileDragAndDropInput, { props: { max, onChange } })
  onTestFinished(() => area.unmount())

  const drop = (...names: string[]) =>
    area.get('.drop-zone').trigger('drop', { dataTransfer: { files: names.map((name) => new File(['x'], name)) } })
  const names = () => area.findAll('[role=group]').map((tile) => tile.attributes('aria-label'))
  return { area, changes, drop, names }
}

test('files beyond the limit are ignored, and a removal reports every item that moved', async () => {
  const { area, changes, drop } = mountArea(3)
  await drop('a.pdf', 'b.pdf')
  await drop('c.pdf', 'd.pdf', 'e.pdf')
  // Taking the entries out with `splice(0)` empties the log, so the later check sees only what the
  // removal emits.
  expect(changes.splice(0)).toEqual(['0:a.pdf', '1:b.pdf', '2:c.pdf'])

  await area.get('[role=group] button').trigger('click')
  const dialogs = useDialogsStore()
  // The click only opens a question; nothing is removed until its dialog is confirmed.
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.CONFIRM)
  await flushPromises()
  // Without a.pdf the list is b.pdf, c.pdf. The report runs from the back: place 2 is now empty,
  // place 1 holds c.pdf and place 0 holds b.pdf.
  expect(changes).toEqual(['2:', '1:c.pdf', '0:b.pdf'])
})

test('unreadable files leave the list, and take no other with them', async () => {
  const warn = vi.spyOn(logger, 'warn').mockImplementation(() => {})
  const { drop, names } = mountArea()
  // Both failing files have the same name, and the first removal shifts the second file, so
  // neither name nor old index could tell which record to drop.
  await drop(UNREADABLE, UNREADABLE, 'kept.pdf')
  await eventually(() => expect(names()).toEqual(['kept.pdf']))
  expect(warn.mock.lastCall?.[1]).toMatchObject({
    name: 'FileReaderError',
    cause: { message: 'Test FileReader error' },
  })
})

test('a picture shows until the form refuses it', async () => {
  const { area, drop } = mountArea()
  // The extension in capitals also shows that the kind does not depend on case.
  await drop('face.PNG')
  await eventually(() => expect(area.get('img').attributes('src')).toMatch(/^data:/))
  await area.setProps({ formErrors: ['Too dark'] })
  expect([area.find('img').exists(), area.get('li').text()]).toEqual([false, 'Too dark'])
})

test.each([
  { fileName: 'README', extension: '', short: 'README' },
  { fileName: 'IMG_20240101_123456.old.jpg', extension: 'jpg', short: 'IMG_202401….old.jpg' },
])('$fileName is shown as $short', ({ fileName, extension, short }) => {
  expect([splitFileName(fileName).extension, getShortenFileName(fileName)]).toEqual([extension, short])
})
