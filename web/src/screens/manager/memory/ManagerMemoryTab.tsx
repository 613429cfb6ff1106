/*
 * Shows the facts that the manager remembers and lets editors add, delete or rewrite them. The
 * items come from useManagerMemory, and the rows, the add form and the text editor write through
 * the data functions instead of changing the list here. Viewers get the rows without delete
 * buttons and neither of the two forms.
 */
import { MEMORY_MAX, MEMORY_TEXT_MAX } from '../../../../../shared/manager/memory.ts'
import { trimTo } from '../../../../../shared/stored.ts'
import { AddForm } from '../../../components/forms/AddForm.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { managerNameOf } from '../../../components/manager/faces.ts'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { addMemory, deleteMemory, useManagerMemory } from '../../../data/manager/memory.ts'
import { useT } from '../../../i18n/useT.ts'
import { ExplainedCard } from '../ExplainedCard.tsx'
import { MemoryRow } from './MemoryRow.tsx'
import { MemoryText } from './MemoryText.tsx'
import './ManagerMemoryTab.css'

/**
 * Kept outside the component so that the form gets the same object on every render.
 */
const EMPTY_MEMORY = { text: '' }

export function ManagerMemoryTab() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const uid = useAuth().user?.uid ?? ''
  const name = managerNameOf(useBrand(wsId).profile)
  // MemoryText waits until loading and error are both clear. A field opened on a half-loaded list
  // would lack some facts, and saving it would delete them once they had arrived.
  const { items, ...live } = useManagerMemory(wsId)
  // Shared by all rows: a failure is shown below the list, not in the row concerned.
  const deleting = useAttempt()
  // A full list disables the input, shows the hint with the limit and keeps the form incomplete
  // whatever is typed. A list beyond the limit counts as full too.
  const isFull = items.length >= MEMORY_MAX

  return (
    <ExplainedCard
      title={t('manager.memory.title', { name })}
      intro={t('manager.memory.intro', { name })}
      explanationTitle={t('manager.memory.asideTitle')}
      explanation={
        <>
          <p>{t('manager.memory.asideBody', { name })}</p>
          <p>{t('manager.memory.asideContacts', { name })}</p>
          <p className="bm-hint">{t('manager.memory.asideForget', { name })}</p>
        </>
      }
    >
      <div>
        {items.length === 0 && (
          <LoadingOrError list={live}>
            <p className="bm-secondary">{t('manager.memory.empty', { name })}</p>
          </LoadingOrError>
        )}
        <ul>
          {items.map((memory) => (
            <MemoryRow
              key={memory.id}
              memory={memory}
              agentName={name}
              onDelete={canEdit ? () => deleting.attempt(() => deleteMemory(wsId, memory.id)) : undefined}
            />
          ))}
        </ul>
        {deleting.error && <Message tone="danger">{deleting.error}</Message>}
      </div>
      {canEdit && (
        <AddForm
          empty={EMPTY_MEMORY}
          label={t('manager.memory.addButton')}
          isComplete={({ text }) => !isFull && text.trim() !== ''}
          onAdd={({ text }) => addMemory(wsId, trimTo(text, MEMORY_TEXT_MAX), uid)}
        >
          {({ text }, change) => (
            <Field
              label={t('manager.memory.add')}
              hint={isFull && t('manager.memory.full', { n: MEMORY_MAX })}
            >
              <input
                maxLength={MEMORY_TEXT_MAX}
                placeholder={t('manager.memory.addPlaceholder')}
                autoComplete="off"
                disabled={isFull}
                value={text}
                onChange={({ target }) => change({ text: target.value })}
              />
            </Field>
          )}
        </AddForm>
      )}
      {canEdit && !live.loading && !live.error && <MemoryText wsId={wsId} uid={uid} items={items} />}
    </ExplainedCard>
  )
}
