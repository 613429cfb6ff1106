import { type ComponentProps, Suspense } from 'react'
import { onDemand } from '../ui/onDemand.ts'
import { OpeningEditor } from './OpeningEditor.tsx'

const DesignEditor = onDemand(async () => (await import('./canvas/index.ts')).DesignEditor)

/** The picture editor, fetched when it is first opened. The screen stays where it is meanwhile. */
export function CanvasEditor(props: ComponentProps<typeof DesignEditor>) {
  return (
    <Suspense fallback={<OpeningEditor />}>
      <DesignEditor {...props} />
    </Suspense>
  )
}
