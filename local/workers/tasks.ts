import type { drawLogo } from './drawLogo.ts'
import type { prepareMailPicture } from './prepareMailPicture.ts'
import type { preparePicture } from './preparePicture.ts'
import type { readFont } from './readFont.ts'
import type { readVideoMetadata } from './readVideoMetadata.ts'
import type { renderDesignPage } from './renderDesignPage.ts'

/** Each task is a module of the same name, which a worker process loads when needed. */
export interface Tasks {
  drawLogo: typeof drawLogo
  renderDesignPage: typeof renderDesignPage
  prepareMailPicture: typeof prepareMailPicture
  preparePicture: typeof preparePicture
  readFont: typeof readFont
  readVideoMetadata: typeof readVideoMetadata
}
