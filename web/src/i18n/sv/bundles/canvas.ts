export * from '../media/canvas.ts'
export * from '../media/editor.ts'
export * from '../media/media.ts'
export * from '../media/upload.ts'
