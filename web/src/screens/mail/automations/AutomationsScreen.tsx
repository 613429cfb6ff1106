/*
 * Lists a workspace's mail automations, with the archived ones folded away below the others, and
 * creates new ones. A new automation is saved with a first e-mail already in it, and the member is
 * then taken to its editor. Loading state and sequences come from one hook, while the form, tag
 * and other names that the cards need are loaded once here and passed down. Errors from creating
 * appear under the header.
 */
import { Plus, Workflow } from 'lucide-react'
import { useNavigate } from 'react-router'
import type { MailSequence } from '../../../../../shared/mail/mailSequences.ts'
import { isSendingOpen } from '../../../../../shared/workspaces/workspaces.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useStarterContent } from '../../../components/mail/starterPicker/useStarters.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { Fold } from '../../../components/ui/Fold.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { SettingsLinkButton } from '../../../components/ui/SettingsLinkButton.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { saveMailSequence, useMailSequences } from '../../../data/mail/automations.ts'
import { useT } from '../../../i18n/useT.ts'
import { SequenceCard } from './SequenceCard.tsx'
import { useSequenceLists } from './useSequenceLists.ts'
import './AutomationsScreen.css'

export function AutomationsScreen() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const { items, ...live } = useMailSequences(wsId)
  const lists = useSequenceLists(wsId)
  const buildContent = useStarterContent(wsId)
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { error, attempt } = useAttempt()

  const archived = items.filter(({ status }) => status === 'archived')
  const unarchived = items.filter(({ status }) => status !== 'archived')
  // Archived automations do not count. With two archived ones and no others, the empty state and
  // the fold with its two cards appear together, and the button for a new automation moves from
  // the header into the empty state.
  const isEmpty = !live.loading && !live.error && unarchived.length === 0

  // The starter content is built first, since the sequence and its e-mail are saved in a single
  // call. If either step fails, `attempt` receives the error and no navigation takes place.
  const create = () =>
    attempt(async () => {
      // The step id `s1` is also the key in `mails`. This ties the new e-mail to its step while
      // `mailId` is still `null`, so both places must use the same id.
      const mail = { content: await buildContent('welcome'), name: t('seq.list.firstEmail') }
      const { sequenceId } = await saveMailSequence({
        wsId,
        sequence: {
          name: '',
          trigger: { type: 'form', formId: 'any', tagId: null, segmentId: null },
          steps: [{ id: 's1', mailId: null, delay: { n: 0, unit: 'hours' } }],
          window: null,
          allowReenroll: false,
          stopTagId: null,
        },
        mails: { s1: mail },
      })
      // Building and saving take time. A member who has gone to another page meanwhile is not
      // pulled into the editor.
      if (isStillHere()) navigate(`/w/${wsId}/mail/automations/${sequenceId}`)
    })

  // `BusyButton` gets `create` itself, which returns the promise of the attempt. For members
  // without edit rights the value is `false` and nothing is rendered.
  const newButton = canEdit && (
    <BusyButton className="bm-btn bm-btn-primary" icon={<Plus size={18} aria-hidden />} onClick={create}>
      {t('seq.list.new')}
    </BusyButton>
  )
  // Used for both groups, so that archived and other automations look the same.
  const renderCards = (sequences: MailSequence[]) => (
    <ul className="bm-automations">
      {sequences.map((sequence) => (
        <SequenceCard key={sequence.id} wsId={wsId} sequence={sequence} lists={lists} />
      ))}
    </ul>
  )

  // The loading state depends on `items`, not on `unarchived`: as soon as any automation is there,
  // even an archived one, the cards take its place. The warning about sending does not block
  // anything here, so automations can still be created and edited while sending is not open.
  return (
    <>
      <PageHeader
        help="email-automations"
        title={t('seq.list.title')}
        subtitle={t('seq.list.subtitle')}
        actions={
          <>
            {current?.brindlemail && (
              <SettingsLinkButton to={`/w/${wsId}/email/settings`} label={t('emailSettings.title')} />
            )}
            {!isEmpty && newButton}
          </>
        }
      />
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {!isSendingOpen(current) && <Message tone="warn">{t('seq.list.notOpen')}</Message>}
      {items.length === 0 && <LoadingOrError list={live} />}
      {isEmpty && (
        <EmptyState
          icon={<Workflow size={20} />}
          title={t('seq.list.emptyTitle')}
          text={t('seq.list.emptyText')}
          action={newButton}
        />
      )}
      {unarchived.length > 0 && renderCards(unarchived)}
      {archived.length > 0 && (
        <Fold title={t('seq.list.archived', { n: archived.length })}>{renderCards(archived)}</Fold>
      )}
    </>
  )
}
