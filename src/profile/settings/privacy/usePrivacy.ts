/*
 * Provides the privacy switches of the profile settings and the action behind them. The site
 * config decides which switches appear and in what order, the customer data whether each is on. A
 * press saves the opposite value and reloads the customer data, from which the list is computed
 * again.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { AchievementsPrivateSettingsItemType as ItemType } from '@/api/enums/achievements'
import { CustomerConfig } from '@/api/enums/customer'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

interface PrivacySwitch {
  iconName: IconName
  name: string
  text: string
  config: CustomerConfig
  isEnabled: boolean
}

export function usePrivacy() {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const user = useUserStore()

  const consents = computed(() => {
    // Typed as a full record, so a new item type does not compile until it has a switch here.
    const switches: Record<ItemType, PrivacySwitch> = {
      [ItemType.IS_PRIVATE_PROFILE]: {
        iconName: CommonIconName.SHIELD_ACCOUNT_VARIANT,
        name: $t('TOVU_PRIVACY_PRIVATE_TITLE'),
        text: $t('TOVU_PRIVACY_PRIVATE_TEXT'),
        config: CustomerConfig.IS_PRIVATE_PROFILE,
        isEnabled: Boolean(customer.isPrivateProfile),
      },
      [ItemType.IS_HIDDEN_NICKNAME]: {
        iconName: CommonIconName.ACCOUNT_OFF,
        name: $t('TOVU_PRIVACY_HIDDEN_NICKNAME_TITLE'),
        text: $t('TOVU_PRIVACY_HIDDEN_NICKNAME_TEXT'),
        config: CustomerConfig.IS_HIDDEN_NICKNAME,
        isEnabled: Boolean(customer.isHiddenNickname),
      },
    }
    // Copied first, because sort works in place and would reorder the array held by the store. A
    // missing order counts as 0, so orders 2, none, 1 come out as none, 1, 2. An entry without a
    // type, or with one not listed above, yields an empty array and vanishes.
    return [...(siteConfig.achievementsPrivateSettings ?? [])]
      .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
      .flatMap(({ type }) => (type && switches[type]) ?? [])
  })

  // The switch passed in holds the state before the press: when it is on, "Toggle off" is reported
  // and false is sent.
  async function changeSwitch({ config, isEnabled }: PrivacySwitch) {
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      click_text: isEnabled ? 'Toggle off' : 'Toggle on',
      event_action: 'Profile settings click',
      event_label: config === CustomerConfig.IS_PRIVATE_PROFILE ? 'Private profile' : 'Hidden Nickname',
    })
    // Awaited before the reload, which could otherwise fetch the old value.
    await user.setAdditionalPropsUser({ config, value: { value: !isEnabled } })
    // A failed save is only logged, so the switch shows what the server really holds.
    await user.loadCustomerData(true)
  }

  return { consents, changeSwitch }
}
