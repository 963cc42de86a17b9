/*
 * Connects the files of a chat to the window: it picks and uploads a picture, removes a waiting
 * upload, and shows pictures in a preview. Sent files and waiting uploads both go through
 * showFile, which looks at the address to choose between the preview and opening a document. The
 * preview is open exactly while its ref holds a value.
 */
import { type Ref, shallowRef } from 'vue'
import {
  type LiveChatFile,
  type LiveChatId,
  LiveChatMessageType,
  type LiveChatObject,
} from '@/support/live-chat/protocol/liveChatRecords'
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useI18n } from '@/stores/i18n/useI18n'
import type { LiveChatImagesPreviewProps } from '@/support/live-chat/files/useLiveChatImagesPreview'
import { FileUtils } from '@/kernel/media/FileUtils'
import { openDocument } from '@/native/links/openDocument'
import type { TappedFile } from '@/support/live-chat/conversation/useLiveChatConversation'
import { getFile } from '@/native/files/getFile'
import { noop } from '@/kernel/values/functions'

/** Uploads, and the preview of the pictures. Any other file opens as a document, in place of the window. */
export function useChatFiles(activeChat: Readonly<Ref<LiveChatObject>>, hide: () => void) {
  const store = useLiveChatStore()
  const { $t } = useI18n()
  // Shallow, so only replacing the whole object is noticed. A change to a field inside it would
  // not update the view.
  const preview = shallowRef<Required<LiveChatImagesPreviewProps>>()

  const closePreview = () => void (preview.value = undefined)

  function showFile(url: string, images: readonly LiveChatFile[], title: string) {
    if (FileUtils.isImage(url)) {
      // The index is found by address, so the tapped picture must be in the given list; otherwise
      // findIndex gives -1.
      preview.value = { title, images, activeIndex: images.findIndex((file) => file.url === url) }
    } else {
      openDocument(url)
      hide()
    }
  }

  function previewFile({ url, type }: TappedFile) {
    // Only files from messages of the same type are collected, across the whole conversation. A
    // tap on the customer's own picture therefore pages through the customer's files and not the
    // operator's, which fits the one title.
    const files = activeChat.value.conversation.flatMap((item) => (item.messageType === type ? item.files : []))
    showFile(url, files, type === LiveChatMessageType.client ? $t('LIVECHAT_TEXT_YOU') : $t('LIVECHAT_TEXT_OPERATOR'))
  }

  function previewUpload(id: LiveChatId) {
    // An upload that has gone from the store in the meantime is not found, and the tap does
    // nothing.
    const upload = store.tempFiles.find((file) => file.id === id)
    if (upload) showFile(upload.url, store.tempFiles, $t('LIVECHAT_TEXT_YOU'))
  }

  async function upload() {
    // A cancelled choice rejects too.
    const file = await getFile('image/*').catch(noop)
    if (file) await store.upload([file])
  }

  async function removeUpload(id: LiveChatId) {
    // Closed first, so that the preview does not go on showing a file that is being removed.
    closePreview()
    await store.removeFileCallback(id)
  }

  function showSlide(activeIndex: number) {
    // Assigns only while a preview is open, so a late slide change cannot reopen a closed one. The
    // copy is what triggers the update of the shallow ref.
    preview.value &&= { ...preview.value, activeIndex }
  }

  return { preview, closePreview, showSlide, previewFile, previewUpload, upload, removeUpload }
}
