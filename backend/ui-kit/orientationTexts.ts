/**
 * Holds the text that asks for a phone to be held upright.
 */
export default {
  TOVU_TURN_YOUR_DEVICE: 'Please hold your phone upright',
}
