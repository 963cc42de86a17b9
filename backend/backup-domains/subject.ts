import { html } from 'hono/html'
import { defineSubject } from '@backend/core/defineSubject'
import { defineState } from '@backend/core/world'
import { outsidePage } from '@backend/pages/outsidePage'
import { obscureBackupText, readStartupSettings } from '../../build/start-page/startupConfig'

interface BackupFiles {
  /** The origin that the storage names; null takes the file away. */
  storageDomain: string | null
  dnsDomains: string[]
  /** The version of the package in the storage; that of the bundle when absent. */
  apkVersion?: string
  externalConfig: Record<string, unknown>
}

const useBackupFiles = defineState((world): BackupFiles => ({
  storageDomain: world.origins.second,
  dnsDomains: [world.origins.second],
  externalConfig: {},
}))

/** The outside services that the app turns to when its API origin is blocked. */
export const backupDomains = defineSubject({
  name: 'backup-domains',

  // The sources lie on the second origin, out of reach of the first one's faults.
  startupSettings: ({ origins: { second } }) => ({
    MIRK_ENV: 'local',
    MIRK_BACKUP_META_URLS: `${second}/outside/meta.txt`,
    MIRK_BACKUP_DNS_URL: `${second}/outside/dns-query?name=backup.example.com&type=TXT`,
    MIRK_ONLINE_CHECK_URL: second,
  }),

  routes(app) {
    app.get('/outside/meta.txt', (c) =>
      c.text(`Notes {{${obscureBackupText(`${c.var.call.origins.second}/outside`)}}}`),
    )
    app.get('/outside/dns-query', (c) => {
      const data = `"${obscureBackupText(JSON.stringify({ a: useBackupFiles(c.var.call).dnsDomains }))}"`
      return c.json({ Status: 0, Answer: [{ name: c.req.query('name'), type: 16, TTL: 60, data }] })
    })
    app.get('/outside/backup/:env/domain/:file', (c) => {
      const { storageDomain } = useBackupFiles(c.var.call)
      return storageDomain === null ? c.notFound() : c.text(obscureBackupText(storageDomain))
    })
    app.get('/outside/backup/:env/apkversion/:file', (c) =>
      c.text(useBackupFiles(c.var.call).apkVersion ?? readStartupSettings({}).wwwVersion),
    )
    app.get('/outside/backup/:env/apk/:file', (c) =>
      c.html(outsidePage('Android app', html`<p>An operator keeps the Android package at this address.</p>`, '')),
    )

    app.get('/outside/config.json', (c) => c.json(useBackupFiles(c.var.call).externalConfig))
    app.get('/outside/:file{config-.+\\.json}', (c) => c.json({}))
    app.get('/robots.txt', (c) => c.text('User-agent: *\nDisallow: /\n'))

    // An advertising link, and the page of the web site at which it ends.
    app.get('/outside/click', (c) => c.redirect('/en-us/live?from=advert'))
    app.get('/en-us/live', (c) => c.text('Live events'))
  },

  controls: {
    patchBackupFiles: (world, patch: Partial<BackupFiles>) => void Object.assign(useBackupFiles(world), patch),
  },
})
