import { type LiveChatId, LiveChatMode, type LiveChatUpload } from '@/support/live-chat/protocol/liveChatRecords'
import { getStyleNumberValue } from '@/kernel/dom/cssValues'
import { computed, type EmitFn, onMounted, ref, useTemplateRef, watch } from 'vue'

const FIRST_MESSAGE_MAX_LENGTH = 3000
const MIN_INPUT_ROWS = 1
const MAX_INPUT_ROWS = 15
const UPLOAD_ALLOWED_MODES = [LiveChatMode.started, LiveChatMode.opened]

export interface LiveChatFooterProps {
  mode: LiveChatMode
  /** The current chat is live. */
  chatActive?: boolean
  /** The service forbids input. */
  disabled?: boolean
  /** The text in the input. */
  value: string
  /** That text could not be sent. */
  isUnsent?: boolean
  /** The uploads that wait for the next message. */
  files: readonly LiveChatUpload[]
  /** How many uploads are under way. */
  loadingFilesCount: number
  /** An operator is typing. */
  isStaffTyping?: boolean
  /** The customer has another live chat, and so cannot start one. */
  hasActiveClientChat?: boolean
}

export type LiveChatFooterEvents = {
  send: [text: string]
  input: [text: string]
  upload: []
  'remove-file': [id: LiveChatId]
  'preview-file': [id: LiveChatId]
  'start-new-chat': []
  hide: []
}

function getIsSendButtonDisabled({ disabled, value, files, mode, chatActive }: LiveChatFooterProps): boolean {
  return disabled || (!value.trim() && files.length === 0) || (mode === LiveChatMode.started && !chatActive)
}

function countRows(field: HTMLTextAreaElement): number {
  const style = getComputedStyle(field)
  const padding = getStyleNumberValue(style, 'paddingTop') + getStyleNumberValue(style, 'paddingBottom')
  // Collapsed for a moment, or the field could never shrink.
  field.style.height = '1px'
  const rows = field.value ? Math.floor((field.scrollHeight - padding) / getStyleNumberValue(style, 'lineHeight')) : 0
  field.style.height = 'auto'
  return Math.min(Math.max(rows || 0, MIN_INPUT_ROWS), MAX_INPUT_ROWS)
}

export function useLiveChatFooter(props: LiveChatFooterProps, emit: EmitFn<LiveChatFooterEvents>) {
  const field = useTemplateRef<HTMLTextAreaElement>('field')
  const strip = useTemplateRef<HTMLElement>('strip')
  const rows = ref(MIN_INPUT_ROWS)

  const isUploadAllowed = computed(() => UPLOAD_ALLOWED_MODES.includes(props.mode) && !!props.chatActive)
  const tileCount = computed(() => props.files.length + props.loadingFilesCount)
  const maxLength = computed(() => (props.mode === LiveChatMode.opened ? FIRST_MESSAGE_MAX_LENGTH : undefined))

  const focusInput = () => field.value?.focus()

  onMounted(focusInput)
  watch([field, () => props.value], () => field.value && (rows.value = countRows(field.value)), { flush: 'post' })
  watch(tileCount, (count, before) => count > before && strip.value?.scrollTo({ left: strip.value.scrollWidth }), {
    flush: 'post',
  })

  return {
    rows,
    maxLength,
    isUploadAllowed,
    isStripShown: computed(() => isUploadAllowed.value && tileCount.value > 0),
    isSendDisabled: computed(() => getIsSendButtonDisabled(props)),
    focusInput,
    onInput: () => emit('input', field.value?.value ?? ''),
    appendLineFeed: () => emit('input', `${props.value}\n`.slice(0, maxLength.value)),
  }
}
