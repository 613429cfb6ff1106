import '../../../i18n/canvasTexts.ts'

export { CanvasEditor } from './CanvasEditor.tsx'
