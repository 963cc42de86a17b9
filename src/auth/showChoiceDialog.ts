import { isRouteRegistered } from '@/routing/useAppRouter'
import { JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogButton, DialogHandle, DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

interface Choice extends DialogButton {
  /** The button is left out when there is no support page. */
  leadsToSupport?: boolean
}

export function showChoiceDialog(options: DialogOptions, choices: readonly Choice[]): DialogHandle {
  const hasSupport = isRouteRegistered(RouteName.SUPPORT)
  const buttons = choices.flatMap(({ leadsToSupport, ...button }) => (leadsToSupport && !hasSupport ? [] : [button]))
  return useDialogs().showDialog({
    // The confirmation preset would fill the gap with a cancel button.
    presetName: buttons.length > 1 ? PresetName.CONFIRM : PresetName.CUSTOM,
    options: { iconName: CommonIconName.ATTENTION_OUTLINE, iconKind: JumbotronIconKind.ALERT, ...options, buttons },
  })
}
