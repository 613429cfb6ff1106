import type { MainLanguage } from '../../../../shared/locales.ts'
import type { PlanItem } from '../../../../shared/manager/weekPlan.ts'
import type { PublishingServices } from '../../../services.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { fittingChannels } from '../channels.ts'
import { newPost } from '../newPost.ts'
import { momentOf } from './momentOf.ts'

/** What becomes of a proposed post when it is approved as it stands, told in the language of whoever reads it. */
export function weekPost(
  services: PublishingServices,
  workspace: string,
  item: PlanItem,
  uid: string,
  lang: MainLanguage,
) {
  const { channelIds, leftOut } = fittingChannels(services, workspace, item, item.channelIds, lang)
  const at = momentOf(item, zoneIn(services.records, workspace))
  return { ...newPost(services, workspace, { ...item, channelIds, uid, source: 'plan', at, lang }), leftOut }
}
