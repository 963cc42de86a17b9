/*
 * Translates the app's messenger operations into calls on the shell's intercom plugin. It keeps no
 * state; the settings decide whether a space opens through the general command or through a
 * display method of its own.
 */
import type { MessengerUserUpdate } from '@/platform/plugins/messengerPlugin'
import { findPlugin } from '@/platform/shellPlugins'
import { useSupportSettings } from '@/support/hub/useSupportSettings'

export enum IntercomShowSpace {
  MESSAGES = 'messages',
  HELP = 'help',
}

/**
 * Looked up at every call and not kept, so the plugin need not be there yet when useIntercomEvents
 * runs.
 */
const findMessenger = () => findPlugin('intercom')

function showSpace(space: IntercomShowSpace): void {
  const messenger = findMessenger()
  // The command is optional on the plugin, so without it this branch does nothing. In the options
  // list flow MESSAGES opens the conversations and HELP the help center.
  if (!useSupportSettings().isIntercomOptionsListFlow.value) messenger?.command?.('showSpace', space)
  else if (space === IntercomShowSpace.MESSAGES) messenger?.displayConversations()
  else if (space === IntercomShowSpace.HELP) messenger?.displayHelpCenter()
  else messenger?.displayMessenger()
}

/** The operations of the outside messenger. Each is skipped where the shell has no such plugin. */
export function useIntercomEvents() {
  return {
    hideIntercomLauncher: () => findMessenger()?.setLauncherVisibility('GONE'),
    showIntercomLauncher: () => findMessenger()?.setLauncherVisibility('VISIBLE'),
    openIntercomMessenger: () => findMessenger()?.displayMessenger(),
    bootIntercomUser: (settings: object) => findMessenger()?.command?.('boot', settings),
    resetIntercom: () => findMessenger()?.command?.('shutdown'),
    onHide: (callback: () => void) => findMessenger()?.command?.('onHide', callback),
    onShow: (callback: () => void) => findMessenger()?.command?.('onShow', callback),
    showSpace,
    onUpdate: (update: MessengerUserUpdate) => findMessenger()?.updateUser(update),
    logTriggerEvent: (name: string, metadata?: object) => findMessenger()?.logEvent(name, metadata),
  }
}
