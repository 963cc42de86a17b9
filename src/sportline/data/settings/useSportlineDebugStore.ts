/*
 * Holds two on/off switches and a mock events response for developers, backed by local storage.
 * Load reads storage into a ref, a setter changes the ref alone, and save writes it back, so a
 * switch that was set but not saved is lost on a page reload. The developer check applies twice:
 * load skips storage when it fails, and the exposed values are computed against it again.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useIsDevIP } from '@/stores/root/useIsDevIP'

const VIRTUAL_LIST_KEY = 'SPORTLINE_VIRTUAL_LIST_RENDERER'
// Misspelt, and stored so on testers' devices.
const BETS_IN_STREAMS_KEY = 'LS_DEV_BETS_IN_STEAMS_ENABLED_KEY'
const EVENTS_MOCK_KEY = 'SPORTLINE_EVENT_RESPONSE_MOCK'

/** The line's developer toggles. Whatever is stored, they do nothing away from a developer's address. */
export const useSportlineDebugStore = defineStore('sportline-debug', () => {
  const storage = useLocalStorageManager()
  const { isDevIP: isDebugEnabled } = useIsDevIP()

  // An empty text removes the key, so a switch saved as off looks in storage like one that was
  // never touched.
  function write(key: string, text: string): void {
    if (text) storage.setItem(key, text)
    else storage.removeItem(key)
  }

  function useToggle(key: string) {
    const isOn = ref(false)
    function load(): void {
      if (isDebugEnabled.value) isOn.value = storage.getItem(key) === 'true'
    }
    // Runs once, when the store is created. If the developer check passes only later, the stored
    // value stays unread until load is called again.
    load()
    return {
      isEnabled: computed(() => isOn.value && isDebugEnabled.value),
      set: (on: boolean) => void (isOn.value = on),
      save: () => write(key, isOn.value ? 'true' : ''),
      load,
    }
  }

  const virtualList = useToggle(VIRTUAL_LIST_KEY)
  const betsInStreams = useToggle(BETS_IN_STREAMS_KEY)
  const mockText = ref('')

  function loadEventsResponseMock(): void {
    if (!isDebugEnabled.value) return
    // A missing key counts as an empty JSON array, not as an empty text.
    const text = storage.getItem(EVENTS_MOCK_KEY) ?? '[]'
    mockText.value = Json.parse(text) === null ? '' : text
  }

  // Unlike the toggles, this sets and stores in one step. Whether the text parses is checked on
  // load, not here.
  function saveEventsResponseMock(text: string): void {
    mockText.value = text
    write(EVENTS_MOCK_KEY, text)
  }

  loadEventsResponseMock()

  return {
    isDebugEnabled,
    isVirtualListRendererEnabled: virtualList.isEnabled,
    setVirtualListRendererEnabled: virtualList.set,
    saveVirtualListRendererEnabled: virtualList.save,
    loadVirtualListRendererEnabled: virtualList.load,
    isDevBetsInStreamsEnabled: betsInStreams.isEnabled,
    setDevBetsInStreamsEnabled: betsInStreams.set,
    saveDevBetsInStreamsEnabled: betsInStreams.save,
    loadDevBetsInStreamsEnabled: betsInStreams.load,
    eventsResponseMockJson: computed(() => (isDebugEnabled.value ? mockText.value : '')),
    saveEventsResponseMock,
    loadEventsResponseMock,
  }
})
