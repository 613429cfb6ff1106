import { ideas } from '../manager/ideas.ts'
import { plan } from '../manager/plan.ts'
import { editor } from '../media/editor.ts'
import { media } from '../media/media.ts'
import { storage } from '../media/storage.ts'
import { upload } from '../media/upload.ts'
import { start } from '../workspaces/start.ts'
import { ai } from './ai.ts'
import { calendar } from './calendar.ts'
import { composer } from './composer.ts'
import { dictate } from './dictate.ts'
import { evergreen } from './evergreen.ts'
import { failed } from './failed.ts'
import { postCheck } from './postCheck.ts'
import { queue } from './queue.ts'
import { review } from './review.ts'
import { status } from './status.ts'

/** The texts of the screens where posts are made, which are fetched with the first of them. */
export const POST_MESSAGES_EN = {
  ...ai,
  ...calendar,
  ...composer,
  ...dictate,
  ...editor,
  ...evergreen,
  ...failed,
  ...ideas,
  ...media,
  ...plan,
  ...postCheck,
  ...queue,
  ...review,
  ...start,
  ...status,
  ...storage,
  ...upload,
}
