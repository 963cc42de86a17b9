/*
 * Turns a table of short texts into the introductions that the app shows for its features. Each
 * topic has a few slides, and each slide becomes one piece of markup with a picture, a heading and
 * a paragraph. The markup is built anew on every call, because the picture's address depends on
 * the world.
 */
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import type { OnboardingItem } from '@/api/types/gamification/onboarding'
import { casinoPicture } from '@backend/casino/pictures/addresses'
import type { MotifName } from '@backend/casino/pictures/motifs'
import type { World } from '@backend/core/world'

/**
 * The order matters, as the slides below are written without labels: swapping heading and text
 * would still compile.
 */
type Slide = [picture: MotifName, heading: string, text: string]

/**
 * A topic without an entry here simply yields no introduction. Slides are shown in the order in
 * which they are written.
 */
const SLIDES: Partial<Record<OnboardingIdsEnum, Slide[]>> = {
  [OnboardingIdsEnum.BONUSES]: [
    [
      'chest',
      'All your bonuses in one place',
      'Free bets, free spins and deposit bonuses wait here until you use them.',
    ],
    ['clock', 'Mind the clock', 'Each card says what is left to do, and how long you have to do it.'],
    ['cup', 'Turn them into money', 'Meet the wagering terms, and the winnings move to your main balance.'],
  ],
  [OnboardingIdsEnum.ZERADURO]: [
    ['chip', 'Play and collect points', 'Stakes of your own money earn points, win or lose.'],
    ['chest', 'Spend them in the shop', 'Swap points for free bets, free spins and lootboxes.'],
  ],
  [OnboardingIdsEnum.EGS_LOYALTY_PROGRAM]: [
    ['cherries', 'Every spin counts', 'Casino stakes fill the ring around your level.'],
    ['gem', 'Each level gives more', 'Higher levels bring bigger rewards, and points come faster.'],
  ],
  [OnboardingIdsEnum.ACHIEVEMENTS_MAIN]: [
    ['star', 'Earn achievements', 'Your first bet, a long accumulator, a lucky streak: each has its badge.'],
    ['cup', 'Claim the rewards', 'Some badges bring a bonus or a new avatar. Open one to claim it.'],
    ['rocket', 'Show them off', 'Share your collection with friends, or keep it private.'],
  ],
  [OnboardingIdsEnum.REFERRAL_PROGRAM]: [
    ['heart', 'Better with friends', 'Send your personal link to someone who would enjoy the game.'],
    ['ball', 'Your friend gets going', 'They register through the link, make a deposit and place a bet.'],
    ['chest', 'You both get a reward', 'Choose a free bet or free spins for every friend who joins.'],
  ],
  [OnboardingIdsEnum.RESPONSIBLE_GAMBLING]: [
    ['anchor', 'Stay in control', 'Set limits on deposits and stakes, and we will hold you to them.'],
    ['clock', 'Keep track of time', 'A reminder tells you how long you have been playing.'],
    ['moon', 'Take a break', 'Close your account for a day, a month or longer, whenever you need to.'],
  ],
  [OnboardingIdsEnum.PATH_TO_VIP]: [
    ['lantern', 'Your path to VIP', 'Every stake on sport and in the casino earns points.'],
    ['rocket', 'Climb the levels', 'Each level adds a bonus and promotions of its own.'],
    ['crown', 'Join the club', 'At the top, a personal manager and private events are waiting.'],
  ],
}

export function getFeatureOnboardings(world: World): OnboardingItem[] {
  // Draws one slide. For the first referral slide it takes the picture icons/heart and gives an h2
  // with "Better with friends", followed by the text in a paragraph.
  const draw = ([picture, heading, text]: Slide, tag: string) => {
    const { src } = casinoPicture(world, `icons/${picture}`)
    // Heading and text go in as markup, unescaped, so an ampersand or an angle bracket in the
    // table must be written as an entity. The empty alt marks the picture as decoration, which
    // screen readers skip.
    return `<img class="onboarding-picture" src="${src}" width="260" height="260" alt=""><${tag}>${heading}</${tag}><p>${text}</p>`
  }
  // Only this page has a title of its own.
  const getTag = (id: string) => (id === OnboardingIdsEnum.REFERRAL_PROGRAM ? 'h2' : 'h1')
  // Object.entries gives the ids as plain strings, which is why the tag is chosen by a string and
  // not by the enum type. All these introductions open by themselves and can be skipped.
  return Object.entries(SLIDES).map(([id, slides]) => ({
    id,
    autoShow: true,
    skippable: true,
    uiView: null,
    slides: slides.map((slide) => ({ content: draw(slide, getTag(id)) })),
  }))
}
