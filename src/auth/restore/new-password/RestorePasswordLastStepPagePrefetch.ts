/*
 * Prepares the page for the new password. It moves the link's parameters into the restore store,
 * lets the store tell the type of restore, loads the schema for that type and, for a link, has its
 * uid verified before the page opens.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { LoginType } from '@/api/enums/auth'
import { ValidationSchema } from '@/api/enums/settings'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import { isString } from '@/kernel/guards/guards'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Lets in whoever comes by a link or has passed the code check. */
export default class RestorePasswordLastStepPagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, { params }: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useRestorePasswordStore()
    // Set before the type is read below. A missing parameter is written as null, so nothing from
    // an earlier link remains.
    store.setWillVerifiedEmail(isString(params.email) ? params.email : null)
    store.setWillVerifiedUid(isString(params.uid) ? params.uid : null)

    const type = store.restorePasswordLastStepType
    // With neither a link nor an accepted code there is nothing to finish, and the visitor starts
    // again.
    if (!type) return { name: RouteName.RESTORE_PASSWORD }

    const isByLink = type === LoginType.EMAIL
    await useFormsStore().fetchSchema(
      isByLink ? ValidationSchema.RESTORE_PASSWORD_BY_EMAIL : ValidationSchema.RESTORE_PASSWORD_BY_PHONE,
    )
    if (isByLink) await store.verifyRestorePasswordUid()
    return true
  }
}
