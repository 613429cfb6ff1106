import { ai } from './ai.ts'
import { calendar } from './calendar.ts'
import { composer } from './composer.ts'
import { dictate } from './dictate.ts'
import { editor } from './editor.ts'
import { evergreen } from './evergreen.ts'
import { failed } from './failed.ts'
import { flows } from './flows.ts'
import { ideas } from './ideas.ts'
import { media } from './media.ts'
import { plan } from './plan.ts'
import { postCheck } from './postCheck.ts'
import { queue } from './queue.ts'
import { review } from './review.ts'
import { status } from './status.ts'
import { storage } from './storage.ts'
import { upload } from './upload.ts'

/** The texts of the screens where posts are made, which are fetched with the first of them. */
export const POST_MESSAGES_EN = {
  ...ai,
  ...calendar,
  ...composer,
  ...dictate,
  ...editor,
  ...evergreen,
  ...failed,
  ...flows,
  ...ideas,
  ...media,
  ...plan,
  ...postCheck,
  ...queue,
  ...review,
  ...status,
  ...storage,
  ...upload,
}
