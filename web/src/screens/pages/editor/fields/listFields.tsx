/*
 * Holds the forms of the blocks made of repeated entries: links, social profiles, lists and
 * questions. Each hands its entries to `ItemListEditor` and supplies an empty entry, a name for it
 * and its inputs. An edit travels up in steps: an input calls `patch` with one field, the list
 * editor merges it into the entry and returns a new array, and `set` puts that array into the
 * block.
 */
import {
  type PageBlockItem,
  pageLimits,
  SOCIAL_NETWORKS,
  type SocialNetwork,
} from '../../../../../../shared/pages/document/pageDocument.ts'
import { buildProfileUrl, socialItemForNetwork } from '../../../../../../shared/pages/document/socialItem.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { ChoiceField } from './ChoiceField.tsx'
import { EmailIconTarget } from './EmailIconTarget.tsx'
import type { FieldsProps } from './fieldsProps.ts'
import { ItemListEditor } from './ItemListEditor.tsx'
import { LinkInput } from './LinkInput.tsx'
import { TextArea, TextInput } from './textInputs.tsx'

/**
 * Limits the entry type to the blocks that have entries, and gives `ItemListEditor` its type
 * argument explicitly.
 */
type Item<Type extends 'links' | 'social' | 'list' | 'faq'> = PageBlockItem<Type>

interface NamedInputProps extends React.ComponentProps<typeof TextInput> {
  name: MessageKey
}

/**
 * The inputs of an entry have no visible label. The placeholder disappears once there is text, so
 * the same message is also the accessible name. The caller's props come last and can replace
 * either one.
 */
function NamedInput({ name, ...input }: NamedInputProps) {
  const { t } = useT()
  return <TextInput placeholder={t(name)} aria-label={t(name)} {...input} />
}

/**
 * A link without a label is named by its position in the tool buttons, for example "2". Label and
 * second line have their own limits, while `LinkInput` sets its limit itself. `newItem` must list
 * each field, so that the inputs start with defined values.
 */
export function LinksFields({ block, set, canEdit, hasForm }: FieldsProps<'links'>) {
  const { t } = useT()
  return (
    <ItemListEditor<Item<'links'>>
      items={block.items}
      max={pageLimits.links}
      newItem={{ label: '', sub: '', href: '', featured: false }}
      nameOf={({ label }) => label}
      addLabel={t('pages.field.addLink')}
      canEdit={canEdit}
      onChange={(items) => set({ items })}
      render={(item, patch) => (
        <>
          <NamedInput
            name="pages.field.linkLabel"
            max={pageLimits.label}
            value={item.label}
            onChange={(label) => patch({ label })}
          />
          <NamedInput
            name="pages.field.linkSub"
            max={pageLimits.sub}
            value={item.sub}
            onChange={(sub) => patch({ sub })}
          />
          <LinkInput
            aria-label={t('pages.field.link')}
            allowForm={hasForm}
            value={item.href}
            onChange={(href) => patch({ href })}
          />
          <Check checked={item.featured} onChange={(featured) => patch({ featured })}>
            {t('pages.field.featured')}
          </Check>
        </>
      )}
    />
  )
}

/**
 * The network and its link depend on each other. A new network therefore goes through
 * `socialItemForNetwork`, which gets the whole entry and `hasForm`, instead of patching `network`
 * alone. The cast of the selected value holds because the options are built from
 * `SOCIAL_NETWORKS`.
 */
export function SocialFields({ block, set, ctx, canEdit, hasForm }: FieldsProps<'social'>) {
  // An email entry has two controls for the same `href`: `EmailIconTarget` and the link input
  // below it. Both patch that field, so a change in one shows in the other.
  const { t } = useT()
  // `LinkInput` tries `buildProfileUrl` first and falls back to its own completion when that
  // returns undefined. The completed link is written on blur, not while typing. The form is
  // allowed as a target only for the email network, and only when the page has one.
  return (
    <ItemListEditor<Item<'social'>>
      items={block.items}
      max={pageLimits.items}
      newItem={{ network: 'instagram', href: '' }}
      nameOf={({ network }) => t(`pages.net.${network}`)}
      addLabel={t('pages.field.addSocial')}
      canEdit={canEdit}
      onChange={(items) => set({ items })}
      render={(item, patch) => (
        <>
          <select
            className="bm-input"
            aria-label={t('pages.field.network')}
            disabled={!canEdit}
            value={item.network}
            onChange={({ target }) =>
              patch(socialItemForNetwork(item, target.value as SocialNetwork, { hasForm }))
            }
          >
            {SOCIAL_NETWORKS.map((network) => (
              <option key={network} value={network}>
                {t(`pages.net.${network}`)}
              </option>
            ))}
          </select>
          {item.network === 'email' && (
            <EmailIconTarget
              href={item.href}
              ctx={ctx}
              hasForm={hasForm}
              canEdit={canEdit}
              onChange={(href) => patch({ href })}
            />
          )}
          <LinkInput
            aria-label={t('pages.field.link')}
            allowForm={item.network === 'email' && hasForm}
            expandShortForm={(typed) => buildProfileUrl(item.network, typed)}
            value={item.href}
            onChange={(href) => patch({ href })}
          />
        </>
      )}
    />
  )
}

/**
 * The keys are stored in `layout`. For layouts with an extra field, they also form the end of its
 * message key.
 */
const LAYOUTS = {
  cards: 'pages.listLayout.cards',
  rows: 'pages.listLayout.rows',
  menu: 'pages.listLayout.menu',
  checks: 'pages.listLayout.checks',
  steps: 'pages.listLayout.steps',
} as const

/**
 * Each entry has the same fields in every layout; the layout only decides whether `meta` can be
 * edited. Switching from "menu" to "checks" hides that input but sends only `layout`, so the
 * entries keep what was typed.
 */
export function ListFields({ block, set, canEdit }: FieldsProps<'list'>) {
  const { t } = useT()
  // `layout` is read into a constant so that the check against "checks" and "steps" narrows its
  // type. Only "cards", "rows" and "menu" remain for the message key: "menu" gives
  // "pages.field.meta.menu". A new layout needs such a message or has to join the check.
  const { layout, heading, items } = block
  return (
    <>
      <ChoiceField
        label="pages.field.layout"
        value={layout}
        texts={LAYOUTS}
        onChange={(chosen) => set({ layout: chosen })}
      />
      <Field label={t('pages.field.heading')}>
        <TextInput max={pageLimits.heading} value={heading} onChange={(value) => set({ heading: value })} />
      </Field>
      <ItemListEditor<Item<'list'>>
        items={items}
        max={pageLimits.items}
        newItem={{ title: '', text: '', meta: '' }}
        nameOf={({ title }) => title}
        addLabel={t('pages.field.addItem')}
        canEdit={canEdit}
        onChange={(changed) => set({ items: changed })}
        render={(item, patch) => (
          <>
            <NamedInput
              name="pages.field.itemTitle"
              value={item.title}
              onChange={(title) => patch({ title })}
            />
            <TextArea
              aria-label={t('pages.field.text')}
              placeholder={t('pages.field.text')}
              rows={2}
              max={pageLimits.lede}
              value={item.text}
              onChange={(text) => patch({ text })}
            />
            {layout !== 'checks' && layout !== 'steps' && (
              <NamedInput
                name={`pages.field.meta.${layout}`}
                max={pageLimits.meta}
                value={item.meta}
                onChange={(meta) => patch({ meta })}
              />
            )}
          </>
        )}
      />
    </>
  )
}

/**
 * The question names its entry in the tool buttons and shares the limit of headings; the answer
 * shares that of introductory texts. The heading above belongs to the block and is set directly,
 * not through `patch`.
 */
export function FaqFields({ block, set, canEdit }: FieldsProps<'faq'>) {
  const { t } = useT()
  return (
    <>
      <Field label={t('pages.field.heading')}>
        <TextInput max={pageLimits.heading} value={block.heading} onChange={(heading) => set({ heading })} />
      </Field>
      <ItemListEditor<Item<'faq'>>
        items={block.items}
        max={pageLimits.items}
        newItem={{ q: '', a: '' }}
        nameOf={({ q }) => q}
        addLabel={t('pages.field.addQuestion')}
        canEdit={canEdit}
        onChange={(items) => set({ items })}
        render={(item, patch) => (
          <>
            <NamedInput
              name="pages.field.question"
              max={pageLimits.heading}
              value={item.q}
              onChange={(q) => patch({ q })}
            />
            <TextArea
              aria-label={t('pages.field.answer')}
              placeholder={t('pages.field.answer')}
              rows={2}
              max={pageLimits.lede}
              value={item.a}
              onChange={(a) => patch({ a })}
            />
          </>
        )}
      />
    </>
  )
}
