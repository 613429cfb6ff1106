import type { MainLanguage } from '../../../../shared/locales.ts'
import type { PlanItem } from '../../../../shared/manager/weekPlan.ts'
import type { PublishingServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { buildPost } from '../buildPost.ts'
import { findFittingChannels } from '../channels.ts'
import { parseLocalTime } from './parseLocalTime.ts'

/**
 * Builds the post of an item. If some of its channels can't publish it yet, such as Instagram without a picture, they
 * get a separate draft, and `leftOut` has the reasons.
 */
export function buildWeekPost(
  services: PublishingServices,
  workspace: string,
  item: PlanItem,
  uid: string,
  lang: MainLanguage,
) {
  const at = parseLocalTime(item, timeZoneOf(services.records, workspace))
  const postOn = (channelIds: string[]) =>
    buildPost(services, workspace, { ...item, channelIds, uid, source: 'plan', at, lang })
  const { channelIds, leftOut } = findFittingChannels(services, workspace, item, item.channelIds, lang)
  const made = postOn(channelIds)
  const others = item.channelIds.filter((id) => !channelIds.includes(id))
  if (made.status === 'scheduled' && others.length > 0)
    return { ...made, writes: [made.write, postOn(others).write], leftOut }
  const whole = postOn(item.channelIds)
  return { ...whole, writes: [whole.write], leftOut: [] }
}
