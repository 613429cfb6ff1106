import type { Area } from '../area.ts'
import { canvas } from './canvas.ts'
import { fonts } from './fonts.ts'
import { lostUploadJob, mediaJob, media as operations } from './media.ts'

export const media: Area = {
  operations: { ...canvas, ...fonts, ...operations },
  jobs: (services) => [mediaJob(services), lostUploadJob(services)],
}
