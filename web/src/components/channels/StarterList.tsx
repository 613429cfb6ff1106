/*
 * Edits a list of tappable questions, each with a text and the flow it starts. The entry list
 * takes care of adding, removing and numbering, and this component draws the question input and
 * the flow select of each entry. Changes go up as a whole new array, so the parent must pass that
 * array back for an edit to become visible.
 */
import {
  CHAT_MENU_LENGTHS,
  type IceBreaker,
  MAX_ICE_BREAKERS,
} from '../../../../shared/channels/messengerProfile.ts'
import { useT } from '../../i18n/useT.ts'
import { Field } from '../ui/Field.tsx'
import type { ChannelPanelProps } from './ChannelSettings.tsx'
import { newIceBreaker, offeredFlows } from './chatMenuForm.ts'
import { EntryList } from './EntryList.tsx'
import { FlowSelect } from './FlowSelect.tsx'
import { SectionTitle } from './SectionTitle.tsx'

/**
 * The workspace id is left out because nothing here links to a page or loads flows.
 */
interface StarterListProps extends Omit<ChannelPanelProps, 'wsId'> {
  starters: IceBreaker[]
  onChange: (starters: IceBreaker[]) => void
}

/** The questions that somebody new can tap. */
export function StarterList({ channel, flows, canEdit, starters, onChange }: StarterListProps) {
  const { t } = useT()
  // The select reports a bare id, so it is wrapped as flowId before it is merged into the entry;
  // the question stays as it was. The current flowId goes into the choice of flows as well, which
  // lets that choice depend on what the entry already holds. Channel id and index together keep
  // the element ids apart.
  return (
    <>
      <SectionTitle hint={t('channels.profile.startersHint')}>{t('channels.profile.starters')}</SectionTitle>
      <EntryList
        entries={starters}
        max={MAX_ICE_BREAKERS}
        name={t('channels.profile.question')}
        addLabel={t('channels.profile.addStarter')}
        canEdit={canEdit}
        newEntry={newIceBreaker}
        onChange={onChange}
      >
        {({ question, flowId }, change, { index, label }) => (
          <>
            <Field label={label}>
              <input
                id={`starter-q-${channel.id}-${index}`}
                maxLength={CHAT_MENU_LENGTHS.question}
                value={question}
                onChange={({ target }) => change({ question: target.value })}
              />
            </Field>
            <Field label={t('channels.profile.flow')}>
              <FlowSelect
                id={`starter-f-${channel.id}-${index}`}
                flows={offeredFlows(flows, flowId)}
                placeholder={t('channels.profile.pickFlow')}
                value={flowId}
                onChange={(next) => change({ flowId: next })}
              />
            </Field>
          </>
        )}
      </EntryList>
    </>
  )
}
