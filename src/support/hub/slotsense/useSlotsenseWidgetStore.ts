import { defineStore } from 'pinia'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { computed } from 'vue'

/** The settings of the outside widget's first generation. */
export const useSlotsenseWidgetStore = defineStore('slotsense-widget', () => {
  const siteConfig = useSiteConfigStore()
  const widget = computed(() => siteConfig.slotsenseWidget ?? {})

  return {
    isSlotsenseWidgetEnabled: computed(() => !!widget.value.isEnabled && !!widget.value.scriptUrl),
    slotsenseWidgetScriptUrl: computed(() => widget.value.scriptUrl),
    slotsenseWidgetStyle: computed(() => widget.value.widgetStyle),
    slotsenseWidgetHideStyle: computed(() => widget.value.widgetHideStyle),
    /** This generation is shown on the listed routes; the second is hidden on them. */
    slotsenseWidgetAllowedRoutes: computed(() => widget.value.restrictedRoutes ?? []),
    slotsenseWidgetChatEnabled: computed(() => !!widget.value.isEnabledV2),
  }
})
