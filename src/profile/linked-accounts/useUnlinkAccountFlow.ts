/*
 * Leads a customer from choosing a linked account to its removal. startUnlink refreshes the
 * customer, asserts the profile with a new token and opens the dialog, whose confirm button runs
 * submitUnlink. The selection, the token and the password challenge live in the store, because the
 * detours to the PIN and password pages end this scope. The two tryResume functions take the
 * page's current links and pick up from what the store kept. After each wait the code checks again
 * whether the page or the selection is still the same.
 */
import { markRaw, onScopeDispose } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { doConfirmPassword, doRemoveOauthProviderLink, getListProviderLinks } from '@/api/operations/customer/profile'
import type { ProviderLink } from '@/api/types/customer/profile'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { noop } from '@/kernel/values/functions'
import { getUuid } from '@/kernel/values/identifiers'
import { showFailure } from '@/profile/showFailure'
import { useProfilePinCheck } from '@/profile/useProfilePinCheck'
import { useAppRouter } from '@/routing/useAppRouter'
import { DialogAction, DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { isPinNeeded } from '@/stores/user/loginErrors'
import { useUserStore } from '@/stores/user/useUserStore'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getUnlinkChecklist } from './getUnlinkChecklist'
import UnlinkAccountDialogModal from './UnlinkAccountDialogModal.vue'
import { useLinkedAccountsAnalytics } from './useLinkedAccountsAnalytics'
import { type PasswordResume, useUnlinkFlowStore } from './useUnlinkFlowStore'

/**
 * A null or undefined id finds nothing, so callers can pass on an absent selection or detour
 * unchecked.
 */
const findLink = (links: readonly ProviderLink[], id?: number | null) =>
  links.find(({ providerLinkId }) => providerLinkId === id)

interface UnlinkHandlers {
  onUnlinked?: (providerLinkId: number) => Promise<unknown>
  /** The answer to the removal was lost. */
  onUnknown?: () => Promise<unknown>
}

/** The checklist before a link is removed, with its detours to the PIN, the password and the contacts. */
export function useUnlinkAccountFlow({ onUnlinked, onUnknown }: UnlinkHandlers = {}) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const client = useGraphqlClient()
  const user = useUserStore()
  const store = useUnlinkFlowStore()
  const analytics = useLinkedAccountsAnalytics()
  const { showDialog } = useDialogs()
  const { isPinProtected, assertProfile, openPinCheck } = useProfilePinCheck()

  // Shared by startUnlink and the resume after the PIN, so that only one of them runs at a time.
  let isBusy = false
  // Set once the scope ends. Requests still under way read it, so as not to open a dialog or show
  // a warning over another page.
  let hasLeft = false

  const technicalError = () => new AbstractError({ message: $t('TOVU_TECHNICAL_ERROR') })
  const warn = (error: unknown) => void showFailure(error, { title: $t('TOVU_OPERATION_FAILED') })
  const isSelected = ({ providerLinkId }: ProviderLink) => store.selectedLinkId === providerLinkId

  // The order matters: hideDialog clears dialogId before the route changes, so the dispose hook
  // finds no open dialog and leaves the selection, the token and the resume mode in the store.
  function navigateToPassword(mode: PasswordResume) {
    store.pendingPasswordResume = mode
    store.hideDialog()
    void router.push({ name: RouteName.PASSWORD_CHANGE })
  }

  /** Nothing resumes after this detour: the customer starts again from the list. */
  function navigateToContact() {
    store.hideDialog()
    void router.push({ name: RouteName.CUSTOMER_PERSONAL_DATA })
  }

  function openDialog(link: ProviderLink, token: string) {
    if (hasLeft) return
    // Closes an earlier dialog while its id is still known; the new id overwrites it below.
    store.hideDialog()
    store.setSelection(link.providerLinkId, token)
    analytics.trackUnlinkConfirmPopupView(link.provider)
    const dialog = showDialog({
      presetName: PresetName.CUSTOM,
      options: {
        modalComponent: DialogComponent.CustomModal,
        customComponent: markRaw(UnlinkAccountDialogModal),
        props: { link, onNavigateToPassword: navigateToPassword, onNavigateToContact: navigateToContact },
        buttons: [
          { action: DialogAction.CONFIRM, kind: ButtonKind.PRIMARY, label: $t('TOVU_UNLINK_OAUTH_CONFIRM_BUTTON') },
          { action: DialogAction.MODAL_CLOSE, kind: ButtonKind.TRANSPARENT, label: $t('JSP_PCL_FBOT_CLOSE') },
        ],
      },
    })
    store.dialogId = dialog.id
    dialog.subscribe({
      [DialogAction.CONFIRM]() {
        // Not awaited. The dialog goes away through store.reset in submitUnlink, once the outcome
        // is known and if the link is still selected.
        void submitUnlink(link)
        return false
      },
      [DialogAction.MODAL_CLOSE]() {
        analytics.trackUnlinkModalClose(link.provider, $t('JSP_PCL_FBOT_CLOSE'))
        // Cleared before the reset, so that hideDialog inside it does not close this dialog a
        // second time.
        store.dialogId = null
        store.reset()
      },
    })
  }

  async function unlessBusy(action: () => Promise<void>) {
    // A second call during the first is dropped, not queued. The finally frees the flag after a
    // failure too.
    if (isBusy) return
    isBusy = true
    await action().finally(() => (isBusy = false))
  }

  async function start(link: ProviderLink) {
    analytics.trackUnlinkAccountStart(link.provider)
    // A failed refresh is swallowed, and the flow goes on with the customer data at hand.
    await user.loadCustomerData(true).catch(noop)
    // One token serves the whole attempt: it is asserted here, kept as profileSessionToken and
    // sent with the removal.
    const token = getUuid()
    try {
      if ((await isPinProtected()) && !hasLeft) await assertProfile(token)
      openDialog(link, token)
    } catch (error) {
      if (hasLeft) return
      // A needed PIN is a detour and not a failure. The link id and the token go to storage, so
      // that tryResumeAfterPin can assert the same token again.
      if (!isPinNeeded(error)) return warn(error)
      store.storePinDetour(link.providerLinkId, token)
      await openPinCheck(RouteName.LINKED_ACCOUNTS)
    }
  }

  async function tryResumeAfterPin(links: readonly ProviderLink[]) {
    // Taking the detour also deletes it, even if its link is no longer in the list, so it is
    // resumed once at most.
    const detour = store.takePinDetour()
    const link = findLink(links, detour?.linkId)
    if (!detour || !link) return
    // The noop is the second argument of then, so it swallows only a failed assertion: no dialog
    // opens and no warning shows. An error from openDialog itself would still reject.
    await unlessBusy(() => assertProfile(detour.token).then(() => openDialog(link, detour.token), noop))
  }

  async function confirmPassword(password: string, link: ProviderLink) {
    const answer = await store.unlessLoggedOut(doConfirmPassword(client, { options: { password } }))
    // During the wait the customer may have closed the dialog or chosen another link. The answer
    // is then dropped, or its challenge id would be stored for the wrong selection.
    if (!isSelected(link)) return
    if (!isString(answer?.passwordChallengeId)) throw technicalError()
    store.passwordChallengeId = answer.passwordChallengeId
  }

  async function tryResumeAfterPasswordChange(links: readonly ProviderLink[]) {
    if (!store.pendingPasswordResume) return
    // Reading the password also clears it in the store, so it is gone whatever happens next.
    const password = store.consumeCapturedPassword()
    const link = findLink(links, store.selectedLinkId)
    if (!password || !link || !store.profileSessionToken) return store.reset()
    store.pendingPasswordResume = null
    // Must come before confirmPassword: setSelection clears passwordChallengeId, and would wipe an
    // id that was stored earlier.
    openDialog(link, store.profileSessionToken)
    try {
      await confirmPassword(password, link)
    } catch (error) {
      if (!isSelected(link)) return
      store.reset()
      warn(error)
    }
  }

  async function announceRemoval({ providerLinkId }: ProviderLink, wasSelected: boolean) {
    // A function and not a value, because it is asked again after onUnlinked. A selection made in
    // the meantime means that the customer is busy with another link, and the message stays away.
    const isOfInterest = () => wasSelected && !hasLeft && store.selectedLinkId === null
    try {
      await onUnlinked?.(providerLinkId)
    } catch (error) {
      if (isOfInterest()) warn(error)
      return
    }
    if (!isOfInterest()) return
    showDialog({
      presetName: PresetName.ALERT_SUCCESS,
      options: {
        title: $t('TOVU_UNLINK_OAUTH_SUCCESS_TITLE'),
        confirmMessage: $t('TOVU_UNLINK_OAUTH_SUCCESS_DESCRIPTION'),
      },
    })
  }

  function showRemovalFailure(error: unknown) {
    // Only a lost answer leads to onUnknown, whose own failure is reported without a message to
    // the customer.
    if (!(error instanceof OutcomeUnknownError)) return warn(error)
    showOutcomeUnknown()
    onUnknown?.().catch(reportQuietly)
  }

  async function submitUnlink(link: ProviderLink) {
    // Copied before the request, so the options keep these values even if the store is reset while
    // it runs.
    const { profileSessionToken, passwordChallengeId } = store
    const canSubmit = getUnlinkChecklist(link.provider).every(({ isDone }) => isDone)
    if (!canSubmit || !profileSessionToken || !passwordChallengeId || store.isSubmitting) return
    analytics.trackUnlinkAccountConfirm(link.provider)
    store.isSubmitting = true
    const options = { providerLinkId: link.providerLinkId, profileSessionToken, passwordChallengeId }
    // Answers whether the removal took effect after all: it loads the links again and looks for
    // this one.
    const isGone = async () =>
      !findLink(
        readNullableList((await getListProviderLinks(client, { options: {} }))?.providerLinks),
        link.providerLinkId,
      )
    const removal = sendAndCheck(() => doRemoveOauthProviderLink(client, { options }), isGone)
      .then((answer) => {
        // An undefined answer counts as success, while null or any result other than 'OK' becomes
        // a technical error.
        if (answer !== undefined && answer?.result !== 'OK') throw technicalError()
      })
      .then(
        () => ({ error: undefined }),
        (error: unknown) => ({ error }),
      )
    // The removal never rejects here, as both endings were turned into an object. An empty outcome
    // therefore comes from unlessLoggedOut, and nothing more is reported.
    const outcome = await store.unlessLoggedOut(removal)
    if (!outcome) return

    store.isSubmitting = false
    // Asked before the reset, after which no link is selected.
    const wasSelected = isSelected(link)
    if (wasSelected) store.reset()
    // A failure is shown only if its link was still selected. A success goes on either way, since
    // the link is gone and the list has to hear of it through onUnlinked.
    if (outcome.error) return wasSelected ? showRemovalFailure(outcome.error) : undefined
    analytics.trackUnlinkAccountSuccess(link.provider)
    await announceRemoval(link, wasSelected)
  }

  onScopeDispose(() => {
    // Set before the reset, so that requests still running find the page left.
    hasLeft = true
    // A detour hides the dialog first. One that is still open belongs to this page, and must not stay over the next.
    if (store.dialogId) store.reset()
  })

  return {
    startUnlink: (link: ProviderLink) => unlessBusy(() => start(link)),
    tryResumeAfterPin,
    tryResumeAfterPasswordChange,
  }
}
