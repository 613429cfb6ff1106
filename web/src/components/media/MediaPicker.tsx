/*
 * Extends `LibraryPicker` with buttons that open the picture editor, either empty or with the
 * picture that was selected last. The ids of saved pictures go back through `onCreated`, which
 * adds them to the picker's selection.
 */
import { Palette, Type } from 'lucide-react'
import { useState } from 'react'
import type { Media } from '../../data/media/media.ts'
import { useT } from '../../i18n/useT.ts'
import { CanvasEditor } from './CanvasEditor.tsx'
import { LibraryPicker, type LibraryPickerProps, type PictureMakerProps } from './LibraryPicker.tsx'

export function MediaPicker(props: Omit<LibraryPickerProps, 'PictureMaker'>) {
  return <LibraryPicker PictureMaker={PictureMaker} {...props} />
}

function PictureMaker({ wsId, latest, onCreated }: PictureMakerProps) {
  const { t } = useT()
  /** Set while the picture editor is open. `source` is the picture to start from. */
  const [editor, setEditor] = useState<{ source?: Media }>()
  // `setEditor({})` opens the editor without a source, because an empty object is truthy too. The
  // second button needs a picture that is ready, so it is missing if the last selected item is a
  // video or still being processed.
  return (
    <>
      <div className="bm-row">
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setEditor({})}>
          <Palette size={18} aria-hidden />
          {t('editor.createNew')}
        </button>
        {latest?.kind === 'image' && latest.status === 'ready' && (
          <button
            type="button"
            className="bm-btn bm-btn-secondary"
            onClick={() => setEditor({ source: latest })}
          >
            <Type size={18} aria-hidden />
            {t('editor.addTextToSelected')}
          </button>
        )}
      </div>
      {editor && (
        <CanvasEditor
          wsId={wsId}
          source={editor.source}
          onClose={() => setEditor(undefined)}
          onSaved={(ids) => {
            // Saving closes the editor here, so the member returns to the picker with the new
            // pictures selected.
            setEditor(undefined)
            onCreated(ids)
          }}
        />
      )}
    </>
  )
}
