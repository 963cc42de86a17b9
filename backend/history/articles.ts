/**
 * Maps one article key to a short HTML paragraph about prizes.
 */
export default {
  TOVU_NLI_INFO_BLOCK: '<p>Small prizes go straight to your balance. For a large one, we will contact you.</p>',
}
