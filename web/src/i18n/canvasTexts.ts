import { canvas as canvasEn } from './en/media/canvas.ts'
import { editor as editorEn } from './en/media/editor.ts'
import { media as mediaEn } from './en/media/media.ts'
import { upload as uploadEn } from './en/media/upload.ts'
import { addMessages } from './messages.ts'
import { canvas as canvasSv } from './sv/media/canvas.ts'
import { editor as editorSv } from './sv/media/editor.ts'
import { media as mediaSv } from './sv/media/media.ts'
import { upload as uploadSv } from './sv/media/upload.ts'

export const CANVAS_MESSAGES_EN = { ...canvasEn, ...editorEn, ...mediaEn, ...uploadEn }
export const CANVAS_MESSAGES_SV = { ...canvasSv, ...editorSv, ...mediaSv, ...uploadSv }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof CANVAS_MESSAGES_EN, string> {}
}

addMessages('en', CANVAS_MESSAGES_EN)
addMessages('sv', CANVAS_MESSAGES_SV)
