/*
 * Looks up the known plugin names on the global NativePlugins object and splits them into
 * installed ones with their members and missing ones. The probes run once per call, sorted by
 * label, so the lists are a snapshot and do not react to later changes.
 */
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { pluginNames } from '@/platform/pluginNames'
import { findPlugin } from '@/platform/shellPlugins'
import { listMembers, type PluginMember } from './listMembers'

/** The shell's plugins as they are now. */
export function useNativePluginsTab() {
  // Without the global object the names are looked up on an empty one, so they land among the
  // missing instead of throwing.
  const probes = pluginNames
    .map((name) => ({
      label: `NativePlugins.${name}`,
      members: listMembers(Reflect.get(globalThis.NativePlugins ?? {}, name)),
    }))
    .sort((first, second) => first.label.localeCompare(second.label))

  return {
    /** In a browser, most plugins are stand-ins of the page's own. */
    hasStandIns: findPlugin('lifecycle')?.platformId === 'browser',
    nativePluginsInstalled: probes.flatMap(({ label, members }) => (members ? [{ label, members }] : [])),
    nativePluginsMissing: probes.filter(({ members }) => !members).map(({ label }) => label),
    convertToHtml: (members: readonly PluginMember[]) =>
      members.map(({ name, type }) => `${escapeHtml(name)}: ${escapeHtml(type)}<br>`).join(''),
  }
}
