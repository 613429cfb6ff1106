/*
 * Gathers the media operations, their argument readers and their jobs into one area.
 */
import type { MediaOperations } from '../../../shared/media/operations.ts'
import type { Area } from '../area.ts'
import { mediaArguments } from './arguments.ts'
import { canvas } from './canvas.ts'
import { fonts } from './fonts.ts'
import { lostUploadJob, mediaJob, media as operations } from './media.ts'

/**
 * In the spread, a later operation replaces an earlier one of the same name.
 */
export const media = {
  operations: { ...canvas, ...fonts, ...operations },
  arguments: mediaArguments,
  jobs: (services) => [mediaJob(services), lostUploadJob(services)],
} satisfies Area<MediaOperations>
