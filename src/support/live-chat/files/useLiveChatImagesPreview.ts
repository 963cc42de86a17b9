import type { LiveChatFile } from '@/support/live-chat/protocol/liveChatRecords'
import { computed, type EmitFn, onMounted, useTemplateRef, watch } from 'vue'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import { downloadFile } from '@/native/files/downloadFile'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'

export interface LiveChatImagesPreviewProps {
  /** Whose files they are. */
  title?: string
  /** The files, which need not all be pictures. */
  images: readonly LiveChatFile[]
  /** The file on show. */
  activeIndex?: number
}

export type LiveChatImagesPreviewEvents = {
  'slide-change': [index: number]
  hide: []
  download: []
  'drag-start': [event: MouseEvent]
}

export function useLiveChatImagesPreview(props: LiveChatImagesPreviewProps, emit: EmitFn<LiveChatImagesPreviewEvents>) {
  const content = useTemplateRef<VSwiperRef>('content')
  const thumbnails = useTemplateRef<VSwiperRef>('thumbnails')
  const activeIndex = computed(() => props.activeIndex ?? -1)

  function showActiveSlide(smooth: boolean) {
    const index = activeIndex.value
    if (!smooth || content.value?.getActiveSlideIndex() !== index) content.value?.slideToSlide(index, { smooth })
    thumbnails.value?.slideToSlide(index, { smooth, isCentered: true })
  }

  // The row reports each slide that it passes. Were they taken for choices, a jump over several would stop at the first.
  let reportedSlide: number | undefined
  let chosenSlide: number | undefined

  function onScroll({ activeSlide }: SwiperScrollEvent) {
    if (activeSlide === chosenSlide) chosenSlide = undefined
    if (chosenSlide !== undefined || activeSlide === reportedSlide) return
    reportedSlide = activeSlide
    emit('slide-change', activeSlide)
  }

  function choose(index: number) {
    if (index === activeIndex.value) return
    chosenSlide = index
    emit('slide-change', index)
  }

  async function download() {
    emit('download')
    const file = props.images[activeIndex.value]
    if (file) await downloadFile({ url: file.url })
  }

  onMounted(() => showActiveSlide(false))
  watch(activeIndex, () => showActiveSlide(true))
  useCloseOnBack(() => emit('hide'))

  return { onScroll, choose, download, onGrab: () => void (chosenSlide = undefined) }
}
