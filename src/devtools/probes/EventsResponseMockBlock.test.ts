/*
 * Mounts the block on a patched backend and feeds it three texts through one helper, which types,
 * presses the button and returns what the block then shows. The saves share one store, so their
 * order matters: the refused texts come last, to prove that the value stored before them survives.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useSportlineDebugStore } from '@/sportline/data/settings/useSportlineDebugStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { setUpApp } from '@testing/setUpApp'
import EventsResponseMockBlock from './EventsResponseMockBlock.vue'

test('a mocked event is stored as a list, and a damaged one is refused', async () => {
  const { backend } = await setUpApp()
  backend.patchRootSettings({ isNT: true })
  await useRootStore().fetchData()
  const block = mount(EventsResponseMockBlock)
  const save = async (text: string) => {
    await block.get('textarea').setValue(text)
    await block.get('button').trigger('click')
    return block.text()
  }

  expect(await save('{ "id": 1 }')).toContain('Saved')
  expect(useSportlineDebugStore().eventsResponseMockJson).toBe('[{"id":1}]')
  expect(block.get('textarea').element.value).toBe('[{"id":1}]')

  // This text parses but carries a text as its id, so the structure check refuses it; the next one
  // already fails in parsing.
  expect(await save('[{ "id": "one" }]')).toContain('Event structure is corrupted')
  expect(await save('{')).toContain('SyntaxError')
  expect(useSportlineDebugStore().eventsResponseMockJson).toBe('[{"id":1}]')
})
