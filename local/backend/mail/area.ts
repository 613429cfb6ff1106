import type { Area } from '../area.ts'
import { mailAi } from './ai/mailAi.ts'
import { mailImages } from './mailImages.ts'
import { heldCampaigns } from './sending/heldCampaigns.ts'
import { campaignJob } from './sending/runCampaign.ts'
import { scheduling } from './sending/scheduling.ts'
import { steering } from './sending/steering.ts'

export const mail: Area = {
  operations: { ...mailImages, ...mailAi, ...scheduling, ...steering },
  jobs: (services) => [campaignJob(services)],
  followers: (services) => [heldCampaigns(services)],
}
