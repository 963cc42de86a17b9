/*
 * Turns one top winner into what its tile shows: a picture, the amount won and the link to the
 * game. The phone picture is preferred to the preview, and NO_IMAGE stands in when neither gives a
 * source or the chosen one has failed.
 */
import { computed, ref } from 'vue'
import type { EgsTopWinner } from '@/api/types/casino/games'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { NO_IMAGE } from '@/casino/lobby/tiles/gameTile'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { getImageSourceFromRawImageData, type ImageSource } from '@/ui-kit/images/imageSource'

const WHOLE_AMOUNT = { minimumFractionDigits: 0, maximumFractionDigits: 0, reduceAmount: 1_000_000 }

export function useLobbyEgsTopWinnerItem(props: { item?: EgsTopWinner }) {
  const formatMoney = useFormatMoney()
  const { getEgsGameHref } = useEgsNavigation()
  // A tile is kept for the next period's winner, whose picture may be sound.
  const failedSrc = ref<ImageSource['src']>()
  const picture = computed(() => {
    const { phoneGamePage, preview } = props.item?.egsGame.images ?? {}
    return getImageSourceFromRawImageData(phoneGamePage) ?? getImageSourceFromRawImageData(preview) ?? NO_IMAGE
  })

  return {
    imageProperties: computed(() => (picture.value.src === failedSrc.value ? NO_IMAGE : picture.value)),
    moneyAmount: computed(() => {
      // The test is on the record and not on its value, so a win of 0 is still formatted.
      const win = props.item?.winAmount
      return win ? formatMoney(win.value, { ...WHOLE_AMOUNT, currency: win.currency }) : ''
    }),
    href: computed(() => props.item && getEgsGameHref(props.item.egsGame)),
    // Keeps the address and not a mere flag: after a.png fails, a winner with b.png gets that
    // picture, as the two differ.
    onImageError: () => void (failedSrc.value = picture.value.src),
  }
}
