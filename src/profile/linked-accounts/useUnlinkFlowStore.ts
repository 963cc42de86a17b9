import { defineStore } from 'pinia'
import { ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { StorageKeyTokenUnlinkOauth, StorageKeyUnlinkOauthLinkId } from '@/stores/storage/customerKeys'

/** "init" creates a password, "change" confirms the existing one. */
export type PasswordResume = 'init' | 'change'

/** The removal of a provider link, which outlasts its detours to other pages. */
export const useUnlinkFlowStore = defineStore('linked-accounts-unlink-flow', () => {
  const storage = useLocalStorageManager()

  const selectedLinkId = ref<number | null>(null)
  const profileSessionToken = ref<string | null>(null)
  const passwordChallengeId = ref<string | null>(null)
  const pendingPasswordResume = ref<PasswordResume | null>(null)
  const isSubmitting = ref(false)
  const isDialogOpen = ref(false)
  const dialogId = ref<string | null>(null)
  // No part of the state, where a developer tool would show it.
  let capturedPassword: string | null = null

  function setSelection(linkId: number, token: string) {
    selectedLinkId.value = linkId
    profileSessionToken.value = token
    passwordChallengeId.value = null
    isDialogOpen.value = true
  }

  function consumeCapturedPassword() {
    const password = capturedPassword
    capturedPassword = null
    return password
  }

  function storePinDetour(linkId: number, token: string) {
    storage.setItem(StorageKeyTokenUnlinkOauth, token)
    storage.setItem(StorageKeyUnlinkOauthLinkId, String(linkId))
  }

  function takePinDetour() {
    const token = storage.getItem(StorageKeyTokenUnlinkOauth)
    const linkId = storage.getItem(StorageKeyUnlinkOauthLinkId)
    storage.removeItem(StorageKeyTokenUnlinkOauth)
    storage.removeItem(StorageKeyUnlinkOauthLinkId)
    return token && linkId ? { token, linkId: Number(linkId) } : undefined
  }

  /** Keeps the selection, for a detour. */
  function hideDialog() {
    if (dialogId.value) useDialogs().closeDialog(dialogId.value)
    dialogId.value = null
  }

  function reset() {
    hideDialog()
    takePinDetour()
    selectedLinkId.value = profileSessionToken.value = passwordChallengeId.value = null
    pendingPasswordResume.value = capturedPassword = null
    isSubmitting.value = isDialogOpen.value = false
  }

  onLogout(reset)

  return {
    selectedLinkId,
    profileSessionToken,
    passwordChallengeId,
    pendingPasswordResume,
    isSubmitting,
    isDialogOpen,
    dialogId,
    setSelection,
    setCapturedPassword: (password: string) => void (capturedPassword = password),
    consumeCapturedPassword,
    storePinDetour,
    takePinDetour,
    hideDialog,
    reset,
    /** For the pages of the flow, whose own guard would end with them while their request is still under way. */
    unlessLoggedOut: useUnlessLoggedOut(),
  }
})
