import type { MainLanguage } from '../../../../shared/locales.ts'
import type { PlanItem } from '../../../../shared/manager/weekPlan.ts'
import type { PublishingServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { buildPost } from '../buildPost.ts'
import { findFittingChannels } from '../channels.ts'
import { parseLocalTime } from './parseLocalTime.ts'

/**
 * Builds one post for all channels of an item of the week's plan. If it can be scheduled on only some of them, the
 * others get a separate draft, and `leftOut` says why.
 */
export function buildWeekPost(
  services: PublishingServices,
  workspace: string,
  item: PlanItem,
  uid: string,
  lang: MainLanguage,
) {
  const at = parseLocalTime(item, timeZoneOf(services.records, workspace))
  const buildFor = (channelIds: string[]) =>
    buildPost(services, workspace, { ...item, channelIds, uid, source: 'plan', at, lang })
  const { channelIds, leftOut } = findFittingChannels(services, workspace, item, item.channelIds, lang)
  const fitting = buildFor(channelIds)
  const otherIds = item.channelIds.filter((id) => !channelIds.includes(id))
  if (fitting.status === 'scheduled' && otherIds.length > 0)
    return { ...fitting, writes: [fitting.write, buildFor(otherIds).write], leftOut }
  const forAll = buildFor(item.channelIds)
  return { ...forAll, writes: [forAll.write], leftOut: [] }
}
