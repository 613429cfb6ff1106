import '../../../i18n/canvasTexts.ts'

export { DesignEditor } from './DesignEditor.tsx'
