import type { Area } from '../area.ts'
import { mailAi } from './ai/mailAi.ts'
import { mailImages } from './mailImages.ts'

export const mail: Area = {
  operations: { ...mailImages, ...mailAi },
}
