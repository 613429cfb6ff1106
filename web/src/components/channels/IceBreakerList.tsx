/*
 * Edits the suggested questions, each a text and the flow that answers it. The generic entry list
 * handles adding, removing and numbering; this component supplies the two fields per entry and
 * passes the new array up. Nothing is saved here, as the parent form owns the entries.
 */
import { Link } from 'react-router'
import {
  CHAT_MENU_LENGTHS,
  type IceBreaker,
  MAX_ICE_BREAKERS,
} from '../../../../shared/channels/messengerProfile.ts'
import { useFlows } from '../../data/flows/flows.ts'
import { useT } from '../../i18n/useT.ts'
import { Field } from '../forms/Field.tsx'
import type { ChannelPanelProps } from './channelPanelProps.ts'
import { listSelectableFlows, newIceBreaker } from './chatMenuForm.ts'
import { EntryList } from './EntryList.tsx'
import { FlowField } from './FlowField.tsx'
import { SectionTitle } from './SectionTitle.tsx'

/**
 * The array is replaced as a whole on each edit, so the parent needs no knowledge of single
 * entries.
 */
interface IceBreakerListProps extends ChannelPanelProps {
  iceBreakers: IceBreaker[]
  onChange: (iceBreakers: IceBreaker[]) => void
}

/** Ice breakers are the suggested questions that people can tap in a new chat. */
export function IceBreakerList({
  wsId,
  channel,
  flows,
  canEdit,
  iceBreakers,
  onChange,
}: IceBreakerListProps) {
  const { t } = useT()
  // Read only for its state; the flows themselves are a prop. Until they have loaded without an
  // error, an empty list proves nothing, so the advice to create a flow is held back.
  const { loading, error } = useFlows(wsId)
  // The flow field reports an object with just flowId, which is why change can be passed to it
  // directly. Picking 'f2' for an entry with the question "Prices?" keeps that question. The
  // element ids hold channel and index, so that the fields of several entries or channels do not
  // clash.
  return (
    <div className="bm-stack">
      <SectionTitle hint={t('channels.profile.startersHint')}>{t('channels.profile.starters')}</SectionTitle>
      {canEdit && !loading && !error && listSelectableFlows(flows).length === 0 && (
        <p>
          {t('channels.profile.noFlows')}{' '}
          <Link to={`/w/${wsId}/flows/new`}>{t('channels.profile.createFlow')}</Link>
        </p>
      )}
      <EntryList
        entries={iceBreakers}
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
            <FlowField
              id={`starter-f-${channel.id}-${index}`}
              flows={flows}
              flowId={flowId}
              onChange={change}
            />
          </>
        )}
      </EntryList>
    </div>
  )
}
