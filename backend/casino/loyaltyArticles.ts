/*
 * Builds the HTML article that explains the casino levels, as one string made at load. The table
 * takes its rows from LOYALTY_LEVELS and follows any change there, but the sentence on the earning
 * rate is fixed text.
 */
import { LOYALTY_LEVELS } from './loyaltyLevels'

/**
 * The title is used as it is in both an attribute and the heading, so it must not contain a double
 * quote.
 */
const topic = (title: string, html: string) =>
  `<h3 data-action="loyalty-block-click" data-action-attr-text="${title}">${title}</h3>${html}`

const levelRows = LOYALTY_LEVELS.map(
  ({ name, requiredPoints, multiplier }) =>
    `<tr><td>${name}</td><td>${requiredPoints.toLocaleString('en')}</td><td>${multiplier}x</td></tr>`,
)

export default {
  TOVU_LOYALTY_PROGRAM_INFO_V3: [
    '<p>The more you play in the casino, the higher your level, and the faster your points grow.</p>',
    topic(
      'How points are earned',
      '<p>Every $ 10 that you stake from your main balance earns one point, times the multiplier of your level. Demo games, free spins and bonus money earn none.</p>',
    ),
    topic(
      'The levels',
      `<table><thead><tr><th>Level</th><th>Points</th><th>Multiplier</th></tr></thead><tbody>${levelRows.join('')}</tbody></table>`,
    ),
    topic('Keeping your level', '<p>Points do not expire, so a break from playing never costs you a level.</p>'),
  ].join(''),
}
