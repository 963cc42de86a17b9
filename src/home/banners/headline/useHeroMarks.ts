import { nextTick } from 'vue'
import { markHeroLoaded, markHeroVisible } from '@/analytics/performance/heroMarks'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'

function isFading(picture: Element): boolean {
  return picture
    .getAnimations()
    .some((motion) => motion instanceof CSSTransition && motion.transitionProperty === 'opacity')
}

function isShown(picture: Element): boolean {
  return (
    picture.checkVisibility?.({ checkOpacity: true, checkVisibilityCSS: true }) ?? picture.getClientRects().length > 0
  )
}

/** Marks when the page's first picture has loaded, and when it can be seen. `getHero` gives nothing for the others. */
export function useHeroMarks(getHero: () => Element | undefined) {
  let wasHidden = false

  async function check(): Promise<void> {
    const hero = getHero()
    // The end of a fade sets the mark itself.
    if (!hero?.getAnimations || typeof CSSTransition === 'undefined' || isFading(hero)) return
    await nextAnimationFrame()
    wasHidden = !isShown(hero)
    if (!wasHidden) markHeroVisible()
  }

  return {
    async onLoaded() {
      if (!getHero()) return
      markHeroLoaded()
      await nextTick()
      await check()
    },
    onTransitionEnd({ propertyName }: TransitionEvent) {
      if (getHero() && propertyName === 'opacity') markHeroVisible()
    },
    async onSeen() {
      if (wasHidden) await check()
    },
  }
}
