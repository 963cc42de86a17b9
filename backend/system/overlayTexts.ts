/**
 * Maps text keys to short English captions for dialogs, a timer and the sharing of links.
 */
export default {
  TOVU_BACK_LABEL: 'Back',
  TOVU_DIALOG_LABEL: 'Dialog',
  TOVU_SELF_EXCLUSION_AFTER: 'Time left',
  JS_TIMER_TEXT_SECONDS: 'sec',
  TOVU_SHARE_ON_SOCIAL_NETWORKS: 'Share with friends',
  TOVU_COPY_AND_SEND_LINK_TO_FRIEND: 'Copy the link and send it to a friend',
  TOVU_LINK_HAS_BEEN_COPIED: 'Link copied',
  TOVU_COPY_FAILED: 'Your phone did not allow the copy',
}
