/**
 * Holds the wording for collecting a bonus: question, confirmation and refusal. {AMOUNT} marks
 * where the sum goes, so keep it in the question.
 */
export default {
  TOVU_BONUS_OUTPUT: 'Collect the bonus',
  TOVU_BONUS_OUTPUT_QUESTION: 'Move {AMOUNT} to your main balance?',
  TOVU_CREDITED_TO_THE_ACCOUNT: 'Added to your balance',
  TOVU_BONUS_OUTPUT_REJECT_TITLE: 'This bonus cannot be collected',
  TOVU_BONUS_OUTPUT_REJECT_TEXT:
    'Its terms have not been met yet. If you think they have, our support will look into it.',
  TOVU_BONUS_OUTPUT_REJECT_BTN: 'Contact support',
}
