import { useSeoMetaProperties } from '@/analytics/seo/useSeoMetaProperties'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'

/** Some games write their own name into the title of the page around them. */
export function usePreventTitleChange(): void {
  const { metaTitle } = useSeoMetaProperties()
  const observer = new MutationObserver(() => {
    // Not `document.title`, which folds white space and so might never equal what was written.
    if (document.querySelector('title')?.textContent !== metaTitle.value) document.title = metaTitle.value
  })

  onComponentActivated(() => {
    const title = document.querySelector('title')
    if (title) observer.observe(title, { childList: true })
  })
  onComponentDeactivated(() => observer.disconnect())
}
