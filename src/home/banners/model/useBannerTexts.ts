import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { PromoBannerData } from '@/api/types/banners'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** A banner's texts, with its amount in place of "{money}". An empty one is absent. */
export function useBannerTexts(content: MaybeRefOrGetter<PromoBannerData | null | undefined>) {
  const formatMoney = useFormatMoney()

  const fill = (field: 'headline' | 'secondaryText' | 'buttonText') =>
    computed(() => {
      const { [field]: text, money } = toValue(content) ?? {}
      if (!text || !money) return text || undefined
      // A function, because "$" means something in a replacement text.
      return text.replaceAll('{money}', () => formatMoney(money.value, { currency: money.currency }))
    })

  return { headline: fill('headline'), secondaryText: fill('secondaryText'), buttonText: fill('buttonText') }
}
