import type { drawLogo } from './drawLogo.ts'
import type { drawPage } from './drawPage.ts'
import type { drawReport } from './drawReport.ts'
import type { prepareMailPicture } from './prepareMailPicture.ts'
import type { preparePicture } from './preparePicture.ts'
import type { readFont } from './readFont.ts'
import type { readVideoFacts } from './readVideoFacts.ts'

/** All that is done with strangers' files, or takes longer than others should wait. Each task has a module by its name, which a process loads at need. */
export interface Tasks {
  drawLogo: typeof drawLogo
  drawPage: typeof drawPage
  drawReport: typeof drawReport
  prepareMailPicture: typeof prepareMailPicture
  preparePicture: typeof preparePicture
  readFont: typeof readFont
  readVideoFacts: typeof readVideoFacts
}
