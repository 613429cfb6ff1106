/*
 * Loads the automation named in the URL and shows its editor, or else a loading, error or
 * not-found state. The outer component reads the ids and the inner one holds the state for that
 * one automation. Deletion is handled here, above the editor, because the editor disappears
 * together with the sequence.
 */
import { ArrowLeft } from 'lucide-react'
import { useState } from 'react'
import { Link, useParams } from 'react-router'
import { useGoBack } from '../../../components/hooks/useGoBack.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { deleteMailSequence, useMailSequence } from '../../../data/mail/automations.ts'
import { useT } from '../../../i18n/useT.ts'
import { SequenceEditor } from './SequenceEditor.tsx'

export function SequenceEditorScreen() {
  const { sequenceId = '' } = useParams()
  const wsId = useWorkspace().current?.id ?? ''
  // The key remounts everything for another automation, so that unsaved edits and the deletion
  // flag do not carry over.
  return <StoredSequence key={`${wsId}/${sequenceId}`} wsId={wsId} sequenceId={sequenceId} />
}

function StoredSequence({ wsId, sequenceId }: { wsId: string; sequenceId: string }) {
  const { t } = useT()
  const isStillHere = useIsSamePath()
  const { item: sequence, loading, error } = useMailSequence(wsId, sequenceId)
  const [isDeleting, setDeleting] = useState(false)
  const listPath = `/w/${wsId}/mail/automations`
  const openList = useGoBack(listPath)

  // The flag stays set after a success, so that a sequence that vanishes before the list opens
  // shows as loading and not as missing. After a failure it is reset, and the error is thrown
  // again for the editor to display.
  async function remove() {
    setDeleting(true)
    try {
      await deleteMailSequence({ wsId, sequenceId })
      if (isStillHere()) openList()
    } catch (failure) {
      setDeleting(false)
      throw failure
    }
  }

  const back = (
    <Link className="bm-btn bm-btn-secondary bm-btn-small" to={listPath}>
      <ArrowLeft size={18} aria-hidden /> {t('seq.editor.back')}
    </Link>
  )
  // The order matters. A loaded sequence comes first, so a later error does not close the editor
  // and lose its edits. The not-found state comes last, once neither loading, an error nor a
  // deletion explains the missing sequence.
  if (sequence) return <SequenceEditor wsId={wsId} sequence={sequence} backLink={back} onDelete={remove} />
  if (error) return <EmptyState title={t('error.notLoaded')} action={back} />
  if (isDeleting) return <Loading size="lg" label={t('seq.editor.loading')} />
  return (
    <LoadingOrError list={{ loading, error }}>
      <EmptyState title={t('seq.editor.notFound')} action={back} />
    </LoadingOrError>
  )
}
