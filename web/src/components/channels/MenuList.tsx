/*
 * Edits the items of the chat menu, where each item has a title and either starts a flow or opens
 * a web address. The platform sets how many items fit, and the entry list enforces that when
 * adding. The type of an item decides which third field is drawn. Edits go up to the parent form
 * as a new array.
 */
import {
  CHAT_MENU_LENGTHS,
  type MenuItem,
  menuItemLimit,
} from '../../../../shared/channels/messengerProfile.ts'
import { useT } from '../../i18n/useT.ts'
import { Field } from '../forms/Field.tsx'
import type { ChannelPanelProps } from './channelPanelProps.ts'
import { newMenuItem } from './chatMenuForm.ts'
import { EntryList } from './EntryList.tsx'
import { FlowField } from './FlowField.tsx'
import { SectionTitle } from './SectionTitle.tsx'

/**
 * The parent holds the menu and must pass the changed array back, or the inputs would return to
 * their old text.
 */
interface MenuListProps extends ChannelPanelProps {
  menu: MenuItem[]
  onChange: (menu: MenuItem[]) => void
}

export function MenuList({ channel, flows, canEdit, menu, onChange }: MenuListProps) {
  const { t } = useT()
  // Used twice, in the hint and as the limit of the list, so the text cannot differ from what the
  // add button allows.
  const max = menuItemLimit(channel.platform)
  // Changing the type replaces only that field. An item with flowId 'f1' that is switched to 'url'
  // still holds 'f1', so switching back brings the choice back. The flow field and the address
  // input can share the id prefix menu-v because just one of them is rendered for an item. The
  // type cast relies on the option values, so a new option must also be a type of MenuItem.
  return (
    <div className="bm-stack">
      <SectionTitle hint={`${t('channels.profile.menuHint')} ${t('channels.profile.max', { n: max })}`}>
        {t('channels.profile.menu')}
      </SectionTitle>
      <EntryList
        entries={menu}
        max={max}
        name={t('channels.profile.menuTitle')}
        addLabel={t('channels.profile.addItem')}
        canEdit={canEdit}
        newEntry={newMenuItem}
        onChange={onChange}
      >
        {({ type, title, flowId, url }, change, { index, label }) => (
          <>
            <Field label={label}>
              <input
                id={`menu-t-${channel.id}-${index}`}
                maxLength={CHAT_MENU_LENGTHS.title}
                value={title}
                onChange={({ target }) => change({ title: target.value })}
              />
            </Field>
            <Field label={t('channels.profile.itemType')}>
              <select
                id={`menu-k-${channel.id}-${index}`}
                value={type}
                onChange={({ target }) => change({ type: target.value as MenuItem['type'] })}
              >
                <option value="flow">{t('channels.profile.menuFlow')}</option>
                <option value="url">{t('channels.profile.menuUrl')}</option>
              </select>
            </Field>
            {type === 'url' ? (
              <Field label={t('channels.profile.menuUrl')}>
                <input
                  id={`menu-v-${channel.id}-${index}`}
                  inputMode="url"
                  autoCapitalize="none"
                  placeholder="https://"
                  maxLength={CHAT_MENU_LENGTHS.url}
                  value={url}
                  onChange={({ target }) => change({ url: target.value })}
                />
              </Field>
            ) : (
              <FlowField
                id={`menu-v-${channel.id}-${index}`}
                flows={flows}
                flowId={flowId}
                onChange={change}
              />
            )}
          </>
        )}
      </EntryList>
    </div>
  )
}
