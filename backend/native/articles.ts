/**
 * Holds the start screen's bonus text as ready markup, under its key.
 */
export default {
  START_SCREEN_BONUS_DESCRIPTION: `
    <p>Open an account, and pick a <strong>welcome bonus</strong> when you make your first deposit.</p>
    <p>Each bonus shows its conditions before you take it. For adults only.</p>`,
}
