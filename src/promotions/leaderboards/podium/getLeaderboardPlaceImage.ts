/*
 * Turns a place into its podium picture, counting from 1, so position 2 reads index 1.
 */
import first from '@/assets/pictures/leaderboard-place-1.svg'
import second from '@/assets/pictures/leaderboard-place-2.svg'
import third from '@/assets/pictures/leaderboard-place-3.svg'

/** Empty beyond the podium. */
export function getLeaderboardPlaceImage(position: number): string {
  return [first, second, third][position - 1] ?? ''
}
