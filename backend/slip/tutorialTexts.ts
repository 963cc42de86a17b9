/**
 * Two slides that introduce the bet slip. The number ending each key ties a title, description and
 * button to one slide.
 */
export default {
  TOVU_TUTORIAL_SLIP_SLIDE_TITLE_1: 'Bet in two taps',
  TOVU_TUTORIAL_SLIP_SLIDE_DESC_1: 'Tap any odds, pick one of your fast bets, and your bet is ready to place.',
  TOVU_TUTORIAL_SLIP_SLIDE_BTN_1: 'Next',
  TOVU_TUTORIAL_SLIP_SLIDE_TITLE_2: 'How it works',
  TOVU_TUTORIAL_SLIP_SLIDE_DESC_2:
    'Add more selections to build an accumulator. Your open bets are under My bets, where you can also cash out.',
  TOVU_TUTORIAL_SLIP_SLIDE_BTN_2: 'Got it',
}
