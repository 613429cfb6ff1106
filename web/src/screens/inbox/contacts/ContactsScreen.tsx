/*
 * Puts together the contacts page of the current workspace: it reads the contacts and their
 * related data, filters them, and hands the results to the parts of the screen. The data narrows
 * in steps, from `contacts` to `matching` to `shown`, and each part gets the step it needs: the
 * summary counts, the list draws only `shown`, and the actions get both `contacts` and `matching`.
 * `run` is shared by the actions and the segment picker, so their outcomes appear in the same
 * messages at the top. An opened contact is drawn in a sheet, outside the list.
 */
import { Users } from 'lucide-react'
import { useDeferredValue, useMemo } from 'react'
import { createContactMatcher } from '../../../../../shared/inbox/contactFilter.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { ContactPanel } from '../../../components/inbox/ContactPanel.tsx'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { useFlows } from '../../../data/flows/flows.ts'
import { CONTACTS_PAGE, useContacts } from '../../../data/inbox/contacts.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { createStandardFields, findMissingStandardFields } from '../../../data/inbox/standardFields.ts'
import { useTags } from '../../../data/inbox/tags.ts'
import { useMembers } from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { BulkBar } from './BulkBar.tsx'
import { ColumnsMenu } from './ColumnsMenu.tsx'
import { ContactActions } from './ContactActions.tsx'
import { ContactFilters } from './ContactFilters.tsx'
import { ContactList } from './ContactList.tsx'
import { ContactSheet } from './ContactSheet.tsx'
import { ContactSummary } from './ContactSummary.tsx'
import { SegmentPicker } from './SegmentPicker.tsx'
import { useActionResult } from './useActionResult.ts'
import { useContactColumns } from './useContactColumns.ts'
import { useContactFilter } from './useContactFilter.ts'
import { useContactLookups } from './useContactLookups.ts'
import { useContactSelection } from './useContactSelection.ts'
import { useOpenContact } from './useOpenContact.ts'
import './ContactsScreen.css'

export function ContactsScreen() {
  const { current } = useWorkspace()
  // The key gives each workspace its own `Contacts` instance. Without it, React would keep the
  // local state of the previous workspace, such as an error message, when the user switches.
  // Nothing is drawn while there is no current workspace.
  return current && <Contacts key={current.id} wsId={current.id} zone={zoneOf(current)} />
}

interface ContactsProps {
  wsId: string
  zone: string
}

function Contacts({ wsId, zone }: ContactsProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const isWide = useMediaQuery('(width >= 69rem)')
  // `contacts` can already have items while `isComplete` is false, so the code below checks both
  // before it calls the list empty.
  const { contacts, isComplete, error: readError } = useContacts(wsId)
  const tags = useTags(wsId)
  const channels = useChannels(wsId)
  const fieldDefs = useFieldDefs(wsId)
  const { items: members } = useMembers(wsId)
  const { items: flows } = useFlows(wsId)
  const names = useContactLookups(tags.byId, channels.byId, members, fieldDefs.items)
  const { error, successMessage, run } = useActionResult()
  const { columns, toggle: toggleColumn, add: addColumns } = useContactColumns()
  const { openContact, open, close } = useOpenContact(wsId, contacts)
  const filterState = useContactFilter(wsId)
  const { selected, select, toggle } = useContactSelection(contacts)

  // The filter controls get `filterState.filter` at once, while the matching uses this deferred
  // copy. React can then update the controls first and filter a long list afterwards. For a
  // moment, the list and its counts may therefore belong to the previous filter.
  const filter = useDeferredValue(filterState.filter)
  const matching = useMemo(
    () => contacts.filter(createContactMatcher(filter, { timeZone: zone })),
    [contacts, filter, zone],
  )
  // Limits how many contacts are drawn, not how many match. With 120 matches and a `shownCount` of
  // 50, 50 are drawn and `hiddenCount` is 70, which makes the button for showing more appear.
  const shown = useMemo(() => matching.slice(0, filterState.shownCount), [matching, filterState.shownCount])
  const hiddenCount = matching.length - shown.length

  // While the field definitions are loading or have failed, the list can lack fields that do
  // exist. Treating those as missing would offer to create them again, so nothing counts as
  // missing until the list is known.
  const areFieldsKnown = !fieldDefs.loading && !fieldDefs.error
  const missingFields = canEdit && areFieldsKnown ? findMissingStandardFields(fieldDefs.items) : []
  // The columns are added only after the fields have been created. If the creation fails, the
  // rejection leaves the columns as they were and no success text is returned. The returned text
  // has the form that a `RunAction` expects from its action.
  async function addStandardFields() {
    await createStandardFields(wsId, missingFields, uid, t)
    addColumns(['first_name', 'last_name', 'birthday'])
    return t('contacts.standardFieldsAdded')
  }

  // In the compact layout, the actions move from the page header into the filters. The filters are
  // not drawn without contacts, so an empty workspace on a narrow screen must keep its actions in
  // the header, or they would disappear.
  const isCompact = !isWide && contacts.length > 0
  // Made once and placed in one of two spots below, depending on `isCompact`.
  // `createStandardFields` is undefined when no field is missing or the user can't edit, which
  // tells the actions that there is nothing to offer.
  const actions = (
    <ContactActions
      wsId={wsId}
      canEdit={canEdit}
      isCompact={isCompact}
      contacts={contacts}
      matching={matching}
      isComplete={isComplete}
      selected={selected}
      names={names}
      run={run}
      createStandardFields={missingFields.length > 0 ? addStandardFields : undefined}
    />
  )

  // Without contacts, the page shows loading, an error or the empty state. As soon as there are
  // some, the filters and the summary appear, even if more are still to come. The list waits until
  // it has a match or everything is read, so that it doesn't come up empty too early. The button
  // for showing more names the size of the next step: with 70 hidden it is `CONTACTS_PAGE` or 70,
  // whichever is smaller.
  return (
    <>
      <PageHeader
        help="contacts"
        title={t('contacts.title')}
        subtitle={t('contacts.subtitle')}
        actions={!isCompact && actions}
      />
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {successMessage && <Message tone="ok">{successMessage}</Message>}
      {contacts.length === 0 && (
        <LoadingOrError list={{ loading: !isComplete, error: readError }}>
          <EmptyState icon={<Users size={20} />} title={t('contacts.empty')} text={t('contacts.emptyText')} />
        </LoadingOrError>
      )}
      {contacts.length > 0 && (
        <div className="bm-contact-area">
          <ContactFilters
            filter={filterState.filter}
            tags={tags.items}
            channels={channels.items}
            onChange={filterState.change}
            segments={<SegmentPicker wsId={wsId} canEdit={canEdit} filterState={filterState} run={run} />}
          >
            {isCompact && actions}
          </ContactFilters>
          <ContactSummary contacts={contacts} isComplete={isComplete} matchCount={matching.length}>
            {filterState.isFiltered && (
              <button type="button" className="bm-link" onClick={() => filterState.apply()}>
                {t('contacts.segment.all')}
              </button>
            )}
            {isWide && <ColumnsMenu columns={columns} fieldDefs={fieldDefs.items} onToggle={toggleColumn} />}
          </ContactSummary>
          {selected.size > 0 && canEdit && (
            <BulkBar
              wsId={wsId}
              uid={uid}
              contactIds={[...selected]}
              tags={tags}
              onClear={() => select([])}
            />
          )}
          {(isComplete || shown.length > 0) && (
            <ContactList
              isWide={isWide}
              contacts={contacts}
              shown={shown}
              names={names}
              zone={zone}
              columns={columns}
              canEdit={canEdit}
              selected={selected}
              onSelect={select}
              onToggle={toggle}
              onOpen={open}
            />
          )}
          {hiddenCount > 0 && (
            <div className="bm-row">
              <button type="button" className="bm-btn bm-btn-secondary" onClick={filterState.showMore}>
                {t('contacts.showMore', { n: Math.min(CONTACTS_PAGE, hiddenCount) })}
              </button>
              <span className="bm-muted">
                {t('contacts.shownOf', { shown: shown.length, n: matching.length })}
              </span>
            </div>
          )}
        </div>
      )}
      {openContact && (
        <ContactSheet wsId={wsId} contact={openContact} onClose={close}>
          <ContactPanel
            key={openContact.id}
            wsId={wsId}
            conv={openContact}
            fieldDefs={fieldDefs.items}
            tags={tags.items}
            flows={flows}
            tz={zone}
            canEdit={canEdit}
            uid={uid}
            onClose={close}
          />
        </ContactSheet>
      )}
    </>
  )
}
